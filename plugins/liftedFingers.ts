import {addToActivity} from './nativeCode';

/**
 * When one of two fingers lifts from a page that scrolls, the system's own view may still ask where it is, and the failure
 * would end the client.
 */
const surviveLiftedFinger = `  override fun dispatchTouchEvent(event: android.view.MotionEvent): Boolean =
    try {
      super.dispatchTouchEvent(event)
    } catch (failure: IllegalArgumentException) {
      if (event.pointerCount < 2) throw failure
      false
    }
`;

export default addToActivity('lifted-fingers', surviveLiftedFinger);
