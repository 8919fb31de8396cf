import {Platform, type KeyboardMetrics} from 'react-native';

type AppMetrics = {
  /** Height of the app. Smaller than the window if Android resizes the app when the keyboard opens. */
  height: number;
  windowHeight: number;
  /** Height of the OS's bottom bar. */
  bottomInset: number;
};

/** Returns the height of the part of the app that the keyboard covers, in points. */
export function getKeyboardOverlap(
  {height: keyboardHeight, screenY}: KeyboardMetrics,
  {height, windowHeight, bottomInset}: AppMetrics,
) {
  // iOS reports 0 for both the height and the position if the player prefers cross-fade transitions.
  if (!keyboardHeight) return 0;
  // Uses the window height instead of the app height. During a call, the status bar moves the app down on small
  // iPhones.
  if (Platform.OS === 'ios') return Math.max(0, windowHeight - screenY);
  // Doesn't use `screenY`, which is relative to the screen. In split-screen mode, the window is only a part of the
  // screen. `keyboardHeight` excludes the OS's bottom bar.
  const keyboardTop = windowHeight - bottomInset - keyboardHeight;
  return Math.max(0, height - keyboardTop);
}
