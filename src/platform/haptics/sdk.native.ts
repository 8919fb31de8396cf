/*
 * Plays haptic effects on iOS and Android through expo-haptics. `play` looks up the kind in
 * `effects` and calls the function stored there, without waiting for the effect to finish. The
 * table covers the kinds of both platforms, while `hapticKinds` lists those of the current one.
 */
import {
  AndroidHaptics,
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  performAndroidHapticsAsync,
  selectionAsync,
} from 'expo-haptics';

import type {HapticKind, Haptics} from './index';

/**
 * The `Record` type requires an entry for each `HapticKind`, so a kind added in `index.ts` doesn't
 * compile until it has one here. Entries are functions so that nothing vibrates before `play`
 * calls them.
 */
const effects: Record<HapticKind, () => Promise<void>> = {
  impactLight: () => impactAsync(ImpactFeedbackStyle.Light),
  impactMedium: () => impactAsync(ImpactFeedbackStyle.Medium),
  impactHeavy: () => impactAsync(ImpactFeedbackStyle.Heavy),
  rigid: () => impactAsync(ImpactFeedbackStyle.Rigid),
  soft: () => impactAsync(ImpactFeedbackStyle.Soft),
  notificationSuccess: () => notificationAsync(NotificationFeedbackType.Success),
  notificationWarning: () => notificationAsync(NotificationFeedbackType.Warning),
  notificationError: () => notificationAsync(NotificationFeedbackType.Error),
  selection: selectionAsync,
  clockTick: () => performAndroidHapticsAsync(AndroidHaptics.Clock_Tick),
  contextClick: () => performAndroidHapticsAsync(AndroidHaptics.Context_Click),
  keyboardPress: () => performAndroidHapticsAsync(AndroidHaptics.Keyboard_Press),
  keyboardRelease: () => performAndroidHapticsAsync(AndroidHaptics.Keyboard_Release),
  keyboardTap: () => performAndroidHapticsAsync(AndroidHaptics.Keyboard_Tap),
  longPress: () => performAndroidHapticsAsync(AndroidHaptics.Long_Press),
  textHandleMove: () => performAndroidHapticsAsync(AndroidHaptics.Text_Handle_Move),
  virtualKey: () => performAndroidHapticsAsync(AndroidHaptics.Virtual_Key),
  virtualKeyRelease: () => performAndroidHapticsAsync(AndroidHaptics.Virtual_Key_Release),
  // expo-haptics lacks Android's predefined vibration effects, so these use similar ones.
  effectClick: () => performAndroidHapticsAsync(AndroidHaptics.Context_Click),
  // Feels the same as `notificationSuccess`, because both make the same call.
  effectDoubleClick: () => notificationAsync(NotificationFeedbackType.Success),
  effectHeavyClick: () => impactAsync(ImpactFeedbackStyle.Heavy),
  effectTick: () => performAndroidHapticsAsync(AndroidHaptics.Clock_Tick),
};

export const sdk: Haptics = {
  play(kind) {
    // `play` returns nothing, so callers couldn't handle a rejection. Without this `catch`, a
    // failed effect would become an unhandled rejection.
    effects[kind]().catch(() => {});
  },
};
