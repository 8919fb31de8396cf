import {Platform, type KeyboardMetrics} from 'react-native';

type Client = {
  /** Of the window's height, how much the client has. */
  height: number;
  windowHeight: number;
  /** What the system's own bar takes at the window's end. */
  bottomInset: number;
};

/** How much of the client lies beneath the keyboard: nothing where the system has made it lower instead. */
export function getKeyboardOverlap(
  {height: keyboardHeight, screenY}: KeyboardMetrics,
  {height, windowHeight, bottomInset}: Client,
) {
  // Who wants no movement on iOS gets a keyboard that is nowhere.
  if (!keyboardHeight) return 0;
  // During a call the status bar of small iPhones is higher, and the client begins further down.
  if (Platform.OS === 'ios') return Math.max(0, windowHeight - screenY);
  // Android tells its place on the screen, of which the window may be the lower half, and its height above the bar.
  return Math.max(0, height - (windowHeight - bottomInset - keyboardHeight));
}
