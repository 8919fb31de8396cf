/** Simulates the on-screen keyboard. It opens when a text field gains focus, and closes when no field has focus. */
module.exports = phone => {
  const {isIOS, screen, safeArea} = phone;
  let height = phone.keyboard;
  let focusedTag;
  let isOpen = false;
  let isMoving = false;
  /**
   * Tests don't tap until the keyboard has stopped moving. On iOS, a page that scrolls along with the keyboard cancels
   * taps.
   */
  phone.isKeyboardMoving = () => isMoving;

  const createKeyboardFrame = (screenY, height) => ({screenX: 0, screenY, width: screen.width, height});

  function emitKeyboardEvents(change, previousFrame = createKeyboardFrame(screen.height, height)) {
    const top = screen.height - height;
    if (!isIOS) {
      // Android emits one event, after the keyboard has moved. The height excludes the navigation bar below it.
      const endCoordinates =
        change === 'Show'
          ? createKeyboardFrame(top, height - safeArea.bottom)
          : createKeyboardFrame(screen.height, 0);
      phone.emitDeviceEvent(`keyboardDid${change}`, {endCoordinates, easing: 'keyboard', duration: 0});
      return;
    }
    const openFrame = createKeyboardFrame(top, height);
    const [startCoordinates, endCoordinates] =
      change === 'Show' ? [previousFrame, openFrame] : [openFrame, previousFrame];
    const event = {startCoordinates, endCoordinates, easing: 'keyboard', duration: 250};
    phone.emitDeviceEvent(`keyboardWill${change}`, event);
    isMoving = true;
    phone.later(() => {
      isMoving = false;
      phone.emitDeviceEvent(`keyboardDid${change}`, event);
      phone.measureInsets();
    }, event.duration);
  }

  function setKeyboardOpen(willBeOpen) {
    if (willBeOpen !== isOpen) emitKeyboardEvents(willBeOpen ? 'Show' : 'Hide');
    isOpen = willBeOpen;
  }

  /**
   * Fields that were mounted in the current frame. Android runs their commands before it attaches them to the window,
   * so `focus` sets the focus but doesn't open the keyboard.
   */
  const detachedFields = new Set();
  function handleMount({tag, props}) {
    if (props.autoFocus) {
      moveFocus(tag);
      return;
    }
    if (isIOS) return;
    detachedFields.add(tag);
    phone.later(() => detachedFields.delete(tag), 16);
  }

  function moveFocus(tag) {
    if (tag !== undefined) checkCaretColor(tag);
    if (tag !== focusedTag) {
      if (focusedTag !== undefined) phone.emit(focusedTag, 'topBlur', {}, 'Discrete');
      focusedTag = tag;
      if (tag !== undefined) phone.emit(tag, 'topFocus', {}, 'Discrete');
      phone.scrollToFocusedField();
    }
    if (!detachedFields.has(tag)) setKeyboardOpen(tag !== undefined);
  }

  /** Reports an error if the caret is invisible because it has the same color as the background. */
  function checkCaretColor(tag) {
    const {caretHidden, cursorColor, selectionColor} = phone.mountedNodes.get(tag).props;
    let backgroundTag = tag;
    while (
      phone.mountedNodes.has(backgroundTag) &&
      !phone.mountedNodes.get(backgroundTag).props.backgroundColor
    ) {
      backgroundTag = phone.getParentTag(backgroundTag);
    }
    const backgroundColor = phone.mountedNodes.get(backgroundTag)?.props.backgroundColor;
    const caretColor = cursorColor ?? selectionColor;
    if (!caretHidden && backgroundColor && caretColor === backgroundColor) {
      phone.reportError('The caret of a text field is invisible because it has the color of the background');
    }
  }

  function blur({tag}) {
    if (tag === focusedTag) moveFocus(undefined);
  }

  /** Closes the keyboard but keeps the field focused, as Android does. Returns whether the keyboard was open. */
  phone.closeKeyboard = () => {
    const closes = !isIOS && isOpen;
    if (closes) setKeyboardOpen(false);
    return closes;
  };

  /**
   * Reduces the keyboard's height, as when the focus moves from a text field to a number field. Both platforms report
   * this as if the keyboard were opening.
   */
  phone.lowerKeyboard = difference => {
    const previousFrame = createKeyboardFrame(screen.height - height, height);
    height -= difference;
    emitKeyboardEvents('Show', previousFrame);
  };

  const field = {
    appears: handleMount,
    disappears: blur,
    focus: ({tag}) => moveFocus(tag),
    tap({tag, props}) {
      if (props.editable !== false) moveFocus(tag);
    },
    blur,
  };
  /** Handlers of the native views that can open the keyboard, by the view's name. */
  phone.fields = {
    AndroidTextInput: field,
    RCTSinglelineTextInputView: field,
    RCTMultilineTextInputView: field,
    // A web view opens the keyboard for the text fields of its page.
    RNCWebView: {...field, appears: undefined},
  };
  phone.getFocusedField = () => focusedTag;
  phone.hasKeyboardFocus = tag => isOpen && tag !== undefined && tag === focusedTag;
  phone.getKeyboardHeight = () => (isOpen ? height : 0);
};
