import type {WebViewProps} from './types';

/** A browser doesn't tell where a framed page leads, but the page can't take the client's place. */
export const WebView = ({source, onLoadEnd}: WebViewProps) => (
  <iframe
    title="Web page"
    src={source}
    onLoad={onLoadEnd}
    sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox"
    allow="autoplay; fullscreen"
    style={style}
  />
);

const style = {flex: 1, width: '100%', border: 0} as const;
