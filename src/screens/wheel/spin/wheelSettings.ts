import {Platform} from 'react-native';
import {Easing} from 'react-native-reanimated';

import {hapticKinds as hapticsVersions, type HapticKind} from '@/platform/haptics';
import type {useConfigService} from '@/services';

/** The configuration chooses one by its place. */
export const easingFunctions = [
  {label: 'Bezier 1', easing: Easing.bezierFn(0.25, 0.1, 0.25, 1)},
  {label: 'Bezier 2', easing: Easing.bezierFn(0.36, 0.66, 0.36, 0.97)},
  {label: 'IN/OUT 1', easing: Easing.inOut(Easing.quad)},
  {label: 'IN/OUT 2', easing: Easing.inOut(Easing.circle)},
  {label: 'OUT 1', easing: Easing.out(Easing.circle)},
  {label: 'POLY 3', easing: Easing.out(Easing.poly(3))},
] as const;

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
const isIndex = (value: unknown) => typeof value === 'number' && value >= 0 && value < easingFunctions.length;
const isPlayable = (value: unknown) => hapticsVersions.some(kind => kind === Object(value)[Platform.OS]);

/** How the wheel turns, as the configuration has it wherever that makes sense. */
export function getWheelSettings(config: ReturnType<typeof useConfigService>) {
  const read = <T>(name: string, defaultValue: T, validator: (value: unknown) => boolean) =>
    config.getAndValidateValue<T>({key: `defaults.wheels.${name}`, defaultValue, validator});
  const {duration, minWheelSpins, easingFunctionIndex, haptics, hapticsVersion} = wheelsSettingsDefaults;
  const usualHaptics: HapticsByPlatform = {[Platform.OS]: hapticsVersion};

  const {easing} =
    easingFunctions[read<number>('easingFunctionIndex', easingFunctionIndex, isIndex)] ?? easingFunctions[0];
  return {
    /** In milliseconds. */
    duration: read<number>('duration', duration, isPositive) * 1000,
    minWheelSpins: read<number>('minWheelSpins', minWheelSpins, isPositive),
    easing,
    haptics: read<boolean>('haptics', haptics, value => typeof value === 'boolean'),
    hapticsVersion: read('hapticsVersion', usualHaptics, isPlayable)[Platform.OS] ?? hapticsVersion,
  };
}
