/** The keyboard on the screen: it comes when a field gets the focus, and goes when none has it any more. */
module.exports = phone => {
  const {isIOS, screen, safeArea} = phone;
  let height = phone.keyboard;
  let focused;
  let isOpen = false;
  let isMoving = false;
  /** People wait for what it takes along: a page that scrolls by itself takes an iPhone's tap from the control. */
  phone.isKeyboardMoving = () => isMoving;

  const frame = (screenY, height) => ({screenX: 0, screenY, width: screen.width, height});

  /** Android measures it without the system's own bar, which lies beneath it, and tells when it has moved. */
  function tell(change, before = frame(screen.height, height)) {
    const top = screen.height - height;
    if (!isIOS) {
      const endCoordinates =
        change === 'Show' ? frame(top, height - safeArea.bottom) : frame(screen.height, 0);
      phone.emitDeviceEvent(`keyboardDid${change}`, {endCoordinates, easing: 'keyboard', duration: 0});
      return;
    }
    const open = frame(top, height);
    const [startCoordinates, endCoordinates] = change === 'Show' ? [before, open] : [open, before];
    const event = {startCoordinates, endCoordinates, easing: 'keyboard', duration: 250};
    phone.emitDeviceEvent(`keyboardWill${change}`, event);
    isMoving = true;
    phone.later(() => {
      isMoving = false;
      phone.emitDeviceEvent(`keyboardDid${change}`, event);
      phone.measureInsets();
    }, event.duration);
  }

  function setOpen(willBeOpen) {
    if (willBeOpen !== isOpen) tell(willBeOpen ? 'Show' : 'Hide');
    isOpen = willBeOpen;
  }
  /** Android carries out what a view is asked for before those that are drawn in the same frame join the window. */
  const joining = new Set();
  function join(tag) {
    if (isIOS) return;
    joining.add(tag);
    phone.later(() => joining.delete(tag), 16);
  }
  /** It has the colour that it is given, whatever lies behind it. */
  function checkCaret(tag) {
    const {caretHidden, cursorColor, selectionColor} = phone.shown.get(tag).props;
    let behind = tag;
    while (phone.shown.has(behind) && !phone.shown.get(behind).props.backgroundColor)
      behind = phone.getParentTag(behind);
    const background = phone.shown.get(behind)?.props.backgroundColor;
    if (!caretHidden && background && (cursorColor ?? selectionColor) === background) {
      phone.reportError('Nobody sees the caret of a field: it has the colour of what lies behind it');
    }
  }
  function moveFocus(tag) {
    if (tag !== undefined) checkCaret(tag);
    if (tag !== focused) {
      if (focused !== undefined) phone.emit(focused, 'topBlur', {}, 'Discrete');
      focused = tag;
      if (tag !== undefined) phone.emit(tag, 'topFocus', {}, 'Discrete');
      phone.scrollToFocusedField();
    }
    // The keyboard comes only for what stands in the window.
    if (!joining.has(tag)) setOpen(tag !== undefined);
  }
  /** Android's players can put it away, and the field keeps the focus. */
  phone.closeKeyboard = () => {
    const wasOpen = !isIOS && isOpen;
    if (wasOpen) setOpen(false);
    return wasOpen;
  };

  /** Numbers have a lower one than names. Each system tells it as one that comes. */
  phone.lowerKeyboard = by => {
    const before = frame(screen.height - height, height);
    height -= by;
    tell('Show', before);
  };

  const field = {
    appears: ({tag, props}) => (props.autoFocus ? moveFocus(tag) : join(tag)),
    disappears: ({tag}) => tag === focused && moveFocus(undefined),
    focus: ({tag}) => moveFocus(tag),
    touched: ({tag, props}) => props.editable !== false && moveFocus(tag),
    blur: ({tag}) => tag === focused && moveFocus(undefined),
  };
  phone.fields = {
    AndroidTextInput: field,
    RCTSinglelineTextInputView: field,
    RCTMultilineTextInputView: field,
    /** Has fields of its own. */
    RNCWebView: {...field, appears: undefined},
  };
  phone.getFocusedField = () => focused;
  phone.hasKeyboardFocus = tag => isOpen && tag !== undefined && tag === focused;
  /** How much of the screen's height it takes. */
  phone.keyboardHeight = () => (isOpen ? height : 0);
};
