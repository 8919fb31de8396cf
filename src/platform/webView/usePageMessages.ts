import {useEffect, useEffectEvent, type RefObject} from 'react';

type Handlers = {
  /** Called when the page calls `ReactNativeWebView.postMessage`. */
  onMessage: (text: string) => void;
  onLoadStart: (url: string) => void;
  onLinkClick: (url: string) => void;
  /** Called when the player clicks a link that opens a new window. */
  onNewWindow: (url: string) => void;
};

/** Handles the messages that `framedPageScript` sends from the page in the frame. */
export function usePageMessages(frame: RefObject<HTMLIFrameElement | null>, handlers: Handlers) {
  const handleMessage = useEffectEvent(({source, data}: MessageEvent) => {
    const isFromFrame = frame.current !== null && source === frame.current.contentWindow;
    if (!isFromFrame) return;
    const text = String(data?.text);
    switch (data?.webView) {
      case 'message':
        return handlers.onMessage(text);
      case 'url':
        return handlers.onLoadStart(text);
      case 'link':
        return handlers.onLinkClick(text);
      case 'newWindow':
        return handlers.onNewWindow(text);
    }
  });

  useEffect(() => {
    const listener = (event: MessageEvent) => handleMessage(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);
}
