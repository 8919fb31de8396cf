import {useEffect, useEffectEvent, useImperativeHandle, useRef} from 'react';

import {framedPageScript} from './framedPage';
import {blurScript, isWebUrl, openExternalUrl} from './pages';
import type {WebViewProps} from './types';

/** Inserts the script after the doctype, which must come first. */
const addFramedPageScript = (html: string) =>
  html.replace(/^(\s*<!doctype[^>]*>)?/i, doctype => `${doctype}<script>${framedPageScript}</script>`);

/** Omits `allow-same-origin`, so that HTML sources can't read the app's storage. */
const sandboxPermissions =
  'allow-scripts allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox';

/** Sent by `framedPageScript`. For all types except `message`, the text is a URL. */
type PageMessage = {webView: 'message' | 'url' | 'link' | 'newWindow'; text: string};

/** Shows a web page in a frame. `framedPageScript` describes the messages between the page and the app. */
export function WebView({
  ref,
  source,
  shouldLoad = () => true,
  onNavigate,
  onMessage,
  scriptOnLoad,
  onLoadEnd,
  scrolls = true,
}: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const currentUrl = useRef('');
  const run = (script: string) =>
    frame.current?.contentWindow?.postMessage({webView: 'run', text: script}, '*');
  /** Leaves out the history entry, which would break the browser's back button after the frame closes. */
  const openWithoutHistoryEntry = (url: string) => run(`location.replace(${JSON.stringify(url)})`);
  useImperativeHandle(ref, () => ({
    run,
    focus: () => {
      // Focusing the frame again would take the focus from the field that the player has just tapped.
      if (document.activeElement !== frame.current) frame.current?.focus({preventScroll: true});
    },
    blur: () => run(blurScript),
  }));

  const handlePageMessage = useEffectEvent(({source: sender, data}: MessageEvent<PageMessage | null>) => {
    if (!frame.current || sender !== frame.current.contentWindow) return;
    const text = String(data?.text);
    switch (data?.webView) {
      case 'message':
        onMessage?.(text);
        break;
      case 'url':
        if (text === currentUrl.current) return;
        currentUrl.current = text;
        onNavigate?.(text);
        break;
      case 'link':
        if (!shouldLoad({url: text, isTopFrame: true})) return;
        if (isWebUrl(text)) openWithoutHistoryEntry(text);
        else openExternalUrl(text);
        break;
      case 'newWindow':
        if (shouldLoad({url: text, isTopFrame: true})) openExternalUrl(text);
        break;
    }
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => handlePageMessage(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  const sourceProps =
    'html' in source
      ? {srcDoc: addFramedPageScript(source.html), sandbox: sandboxPermissions}
      : {src: source.uri};
  return (
    <iframe
      ref={frame}
      title="Web page"
      {...sourceProps}
      onLoad={() => {
        if (scriptOnLoad) run(scriptOnLoad);
        onLoadEnd?.();
      }}
      allow="autoplay; fullscreen"
      scrolling={scrolls ? 'auto' : 'no'}
      style={style}
    />
  );
}

// Pages without a background color expect a white background.
const style = {flex: 1, width: '100%', border: 0, background: 'white'} as const;
