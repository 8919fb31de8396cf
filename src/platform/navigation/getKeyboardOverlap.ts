import {Platform, type KeyboardMetrics} from 'react-native';

type AppMetrics = {
  /** Height of the app. Smaller than the window if Android resizes the app when the keyboard opens. */
  height: number;
  windowHeight: number;
  bottomInset: number;
};

/** Returns how much of the app the keyboard covers, in points. */
export function getKeyboardOverlap(
  {height: keyboardHeight, screenY}: KeyboardMetrics,
  {height, windowHeight, bottomInset}: AppMetrics,
) {
  // If the player prefers cross-fade transitions, iOS reports 0 as the position and height. Without this check, the
  // keyboard would seem to cover the whole app.
  if (!keyboardHeight) return 0;
  // Don't use the app's height, because `screenY` is relative to the window. On small iPhones, the status bar gets
  // taller during a call, which makes the app smaller than the window.
  if (Platform.OS === 'ios') return Math.max(0, windowHeight - screenY);
  // On Android, `screenY` is relative to the screen, which is larger than the window in split-screen mode. The
  // keyboard's height is reliable, but excludes the navigation bar.
  const keyboardTop = windowHeight - bottomInset - keyboardHeight;
  return Math.max(0, height - keyboardTop);
}
