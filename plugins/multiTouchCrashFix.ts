import {addToActivity} from './nativeCode';

/**
 * When one of several fingers lifts from a page that scrolls, the system's own view may still ask where it is, and the
 * failure would end the client. Gestures that were still to hear of it would count that finger for ever, and fail at one of
 * the next. So the whole touch ends, and the fingers that are left do nothing until a new one begins.
 */
const surviveLiftedFinger = `  override fun dispatchTouchEvent(event: android.view.MotionEvent): Boolean =
    try {
      super.dispatchTouchEvent(event)
    } catch (failure: IllegalArgumentException) {
      if (event.pointerCount < 2) throw failure
      event.action = android.view.MotionEvent.ACTION_CANCEL
      super.dispatchTouchEvent(event)
    }
`;

export default addToActivity('lifted-fingers', surviveLiftedFinger);
