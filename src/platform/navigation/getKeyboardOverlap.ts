import {Platform, type KeyboardMetrics} from 'react-native';

type AppMetrics = {
  /** Height of the app. Lower than the window if Android makes space for the keyboard itself. */
  height: number;
  windowHeight: number;
  /** Height of the OS's bottom bar. */
  bottomInset: number;
};

/** Returns how many points of the app the keyboard covers. */
export function getKeyboardOverlap(
  {height: keyboardHeight, screenY}: KeyboardMetrics,
  {height, windowHeight, bottomInset}: AppMetrics,
) {
  // If the player prefers cross-fade transitions, iOS reports 0 for both the height and the position.
  if (!keyboardHeight) return 0;
  // Uses the window instead of the app's height: during a call, the status bar of small iPhones moves the app down.
  if (Platform.OS === 'ios') return Math.max(0, windowHeight - screenY);
  // Ignores Android's `screenY`, because it's relative to the screen. In split-screen mode, the window is only a part
  // of the screen. `keyboardHeight` excludes the OS's bottom bar.
  const keyboardTop = windowHeight - bottomInset - keyboardHeight;
  return Math.max(0, height - keyboardTop);
}
