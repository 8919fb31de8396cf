/*
 * Captures the view as a PNG, loading the library only when needed.
 */
import type {ViewCapture} from './index';

export const sdk: ViewCapture = {
  async capture(view) {
    const {captureRef} = await import('react-native-view-shot');
    return captureRef(view, {format: 'png', result: 'data-uri'});
  },
};
