import type {WebViewProps} from './types';

/** A browser doesn't tell where a framed page leads, so its links open inside. */
export const WebView = ({source, onLoadEnd}: WebViewProps) => (
  <iframe title="Web page" src={source} onLoad={onLoadEnd} allow="autoplay; fullscreen" style={style} />
);

// Pages without a background of their own count on a white one.
const style = {flex: 1, width: '100%', border: 0, background: 'white'} as const;
