import {useRef, useState} from 'react';

/**
 * Holds the state of a tooltip that closes on the next touch anywhere. Pass `hintProps` to `FeeHeading` and
 * `touchProps` to the root view of the screen.
 */
export function useHint() {
  const [isHintOpen, setIsHintOpen] = useState(false);
  const wasClosedByTouch = useRef(false);
  return {
    hintProps: {
      isHintOpen,
      toggleHint() {
        // Don't reopen the tooltip if the same touch just closed it.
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
