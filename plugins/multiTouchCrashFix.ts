import {addToActivity} from './nativeCode';

/**
 * Prevents a crash when the player lifts one of several fingers while scrolling. Android may then request the position
 * of the lifted finger, which throws an exception.
 *
 * Cancels the whole touch, because gesture handlers may not have noticed that the finger was lifted.
 */
const cancelFailedTouch = `  override fun dispatchTouchEvent(event: android.view.MotionEvent): Boolean =
    try {
      super.dispatchTouchEvent(event)
    } catch (error: IllegalArgumentException) {
      if (event.pointerCount < 2) throw error
      event.action = android.view.MotionEvent.ACTION_CANCEL
      super.dispatchTouchEvent(event)
    }
`;

export default addToActivity('multi-touch-crash-fix', cancelFailedTouch);
