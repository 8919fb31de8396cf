import {addToActivity} from './nativeCode';

/**
 * Prevents a crash when one of several fingers is lifted while a page scrolls. Android's own view may then request the
 * position of the lifted finger, which throws an exception.
 *
 * Cancels the whole touch, because gestures that missed the event would count the lifted finger forever and fail later.
 * The remaining fingers have no effect until the next touch.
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
