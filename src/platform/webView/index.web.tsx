import {useImperativeHandle, useRef} from 'react';

import {framedPageScript} from './framedPage';
import {blurScript, isWebUrl, openExternalUrl} from './pages';
import type {WebViewProps} from './types';
import {usePageMessages} from './usePageMessages';

/** Inserts the script after the doctype, which must come first. */
const addFramedPageScript = (html: string) =>
  html.replace(/^(\s*<!doctype[^>]*>)?/i, doctype => `${doctype}<script>${framedPageScript}</script>`);

/** Omits `allow-same-origin` so that HTML sources can't read the app's storage. */
const sandboxPermissions =
  'allow-scripts allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox';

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
  /** A history entry would break the browser's back button after the frame closes. */
  const openWithoutHistoryEntry = (url: string) => run(`location.replace(${JSON.stringify(url)})`);
  useImperativeHandle(ref, () => ({
    run,
    focus: () => {
      // Focusing the frame again would take focus away from the field that the player just tapped.
      if (document.activeElement !== frame.current) frame.current?.focus({preventScroll: true});
    },
    blur: () => run(blurScript),
  }));

  usePageMessages(frame, {
    onMessage: text => onMessage?.(text),
    onLoadStart: url => {
      if (url === currentUrl.current) return;
      currentUrl.current = url;
      onNavigate?.(url);
    },
    onLinkClick: url => {
      if (!shouldLoad({url, isTopFrame: true})) return;
      if (isWebUrl(url)) openWithoutHistoryEntry(url);
      else openExternalUrl(url);
    },
    onNewWindow: url => {
      if (shouldLoad({url, isTopFrame: true})) openExternalUrl(url);
    },
  });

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
