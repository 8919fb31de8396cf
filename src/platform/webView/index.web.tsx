import {useEffect, useEffectEvent, useImperativeHandle, useRef} from 'react';

import {framedPageScript} from './framedPage';
import {blurScript, isWebUrl, openExternalUrl} from './pages';
import type {WebViewProps} from './types';

/** The doctype must stay the first word of the page. */
const withReports = (html: string) =>
  html.replace(/^(\s*<!doctype[^>]*>)?/i, doctype => `${doctype}<script>${framedPageScript}</script>`);

/** Pages given as text have no origin, as on phones: they can't reach what the client keeps. */
const rights = 'allow-scripts allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox';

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
  const address = useRef('');
  const run = (script: string) =>
    frame.current?.contentWindow?.postMessage({webView: 'run', text: script}, '*');
  useImperativeHandle(ref, () => ({
    run,
    focus: () => {
      // A second time it would take the cursor out of the field that was just tapped.
      if (document.activeElement !== frame.current) frame.current?.focus({preventScroll: true});
    },
    blur: () => run(blurScript),
  }));

  const onReport = useEffectEvent(({source: sender, data}: MessageEvent) => {
    if (!frame.current || sender !== frame.current.contentWindow) return;
    const text = String(data?.text);
    if (data?.webView === 'message') onMessage?.(text);
    const isLink = data?.webView === 'follows' || data?.webView === 'opens';
    if (isLink && shouldLoad({url: text, isTopFrame: true})) {
      // An entry in the browser's history would outlive the frame, and swallow a press of the back button.
      if (data.webView === 'follows' && isWebUrl(text)) run(`location.replace(${JSON.stringify(text)})`);
      else openExternalUrl(text);
    }
    if (data?.webView === 'address' && text !== address.current) {
      address.current = text;
      onNavigate?.(text);
    }
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => onReport(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  return (
    <iframe
      ref={frame}
      title="Web page"
      {...('html' in source ? {srcDoc: withReports(source.html), sandbox: rights} : {src: source.uri})}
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

// Pages without a background of their own count on a white one.
const style = {flex: 1, width: '100%', border: 0, background: 'white'} as const;
