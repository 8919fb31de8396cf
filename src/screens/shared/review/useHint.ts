import {useRef, useState} from 'react';

/**
 * Holds the state of a tooltip that closes at the next touch anywhere on the screen. Pass `hintProps` to `FeeHeading`
 * and `touchProps` to the root view of the screen.
 */
export function useHint() {
  const [isHintOpen, setIsHintOpen] = useState(false);
  const wasClosedByTouch = useRef(false);
  return {
    hintProps: {
      isHintOpen,
      toggleHint() {
        // The touch that belongs to this press has already closed the tooltip, so the press must not reopen it.
        if (!wasClosedByTouch.current) setIsHintOpen(isOpen => !isOpen);
        wasClosedByTouch.current = false;
      },
    },
    touchProps: {
      onStartShouldSetResponderCapture() {
        wasClosedByTouch.current = isHintOpen;
        setIsHintOpen(false);
        return false;
      },
    },
  };
}
