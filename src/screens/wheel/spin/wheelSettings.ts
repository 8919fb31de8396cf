/*
 * Turns remote configuration into the settings for one wheel spin. Each value is read with its own
 * validator and default, so one bad value doesn't affect the others. Afterwards seconds become
 * milliseconds, the easing index becomes a function, and the haptics map is reduced to the kind
 * for the running platform.
 */
import {Platform} from 'react-native';
import {Easing} from 'react-native-reanimated';

import {hapticKinds as hapticsVersions, type HapticKind} from '@/platform/haptics';
import type {useConfigService} from '@/services';

/** The remote configuration selects a function by index. */
export const easingFunctions = [
  {label: 'Bezier 1', easing: Easing.bezierFn(0.25, 0.1, 0.25, 1)},
  {label: 'Bezier 2', easing: Easing.bezierFn(0.36, 0.66, 0.36, 0.97)},
  {label: 'IN/OUT 1', easing: Easing.inOut(Easing.quad)},
  {label: 'IN/OUT 2', easing: Easing.inOut(Easing.circle)},
  {label: 'OUT 1', easing: Easing.out(Easing.circle)},
  {label: 'POLY 3', easing: Easing.out(Easing.poly(3))},
] as const;

/**
 * Index 5 selects `POLY 3`, so reordering `easingFunctions` changes the default curve.
 */
export const wheelsSettingsDefaults = {
  /** In seconds. */
  duration: 7,
  minWheelSpins: 6,
  easingFunctionIndex: 5,
  haptics: true,
  hapticsVersion: 'impactMedium',
} as const;

type HapticsByPlatform = {[platform in typeof Platform.OS]?: HapticKind};

const isPositive = (value: unknown) => typeof value === 'number' && value > 0;
/**
 * With six functions, 5 passes and 6 fails. A fraction such as 2.5 also passes, although no
 * function has that index.
 */
const isEasingIndex = (value: unknown) =>
  typeof value === 'number' && value >= 0 && value < easingFunctions.length;
const isBoolean = (value: unknown) => typeof value === 'boolean';
/**
 * `Object(value)` turns null and undefined into an empty object, so the lookup finds nothing and
 * the check fails instead of throwing.
 */
const hasSupportedHaptics = (value: unknown) =>
  hapticsVersions.some(kind => kind === Object(value)[Platform.OS]);

/** Returns the wheel's settings from the remote configuration. Uses defaults for missing and invalid values. */
export function getWheelSettings(config: ReturnType<typeof useConfigService>) {
  const getSetting = <T>(name: string, defaultValue: T, validator: (value: unknown) => boolean) =>
    config.getAndValidateValue<T>({key: `defaults.wheels.${name}`, defaultValue, validator});
  const defaults = wheelsSettingsDefaults;

  const durationInSeconds = getSetting<number>('duration', defaults.duration, isPositive);
  const easingIndex = getSetting<number>('easingFunctionIndex', defaults.easingFunctionIndex, isEasingIndex);
  // Uses the first function if the index is a fraction.
  const {easing} = easingFunctions[easingIndex] ?? easingFunctions[0];
  // Keyed by the running platform to give the default the same shape as the remote value.
  const defaultHaptics: HapticsByPlatform = {[Platform.OS]: defaults.hapticsVersion};
  const hapticsByPlatform = getSetting('hapticsVersion', defaultHaptics, hasSupportedHaptics);
  return {
    /** In milliseconds. */
    duration: durationInSeconds * 1000,
    minWheelSpins: getSetting<number>('minWheelSpins', defaults.minWheelSpins, isPositive),
    easing,
    haptics: getSetting<boolean>('haptics', defaults.haptics, isBoolean),
    hapticsVersion: hapticsByPlatform[Platform.OS] ?? defaults.hapticsVersion,
  };
}
