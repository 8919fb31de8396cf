import {useRef, useState} from 'react';

/** A hint closes at the next touch, wherever on the page that lands. `touches` belongs to the view around the page. */
export function useHint() {
  const [isHintOpen, setIsHintOpen] = useState(false);
  const hasJustClosed = useRef(false);
  return {
    hintProps: {
      isHintOpen,
      toggleHint() {
        // The press that closes it by its own button begins with such a touch.
        if (!hasJustClosed.current) setIsHintOpen(isOpen => !isOpen);
        hasJustClosed.current = false;
      },
    },
    touchProps: {
      onStartShouldSetResponderCapture() {
        hasJustClosed.current = isHintOpen;
        setIsHintOpen(false);
        return false;
      },
    },
  };
}
