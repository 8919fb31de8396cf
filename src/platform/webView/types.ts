export type WebViewProps = {
  source: string;
  /** Videos play inside the page instead of full screen. */
  playInlineVideo: boolean;
  /** Given, the view stays on its page, and this is told the address of each page that a link leads to. */
  onLeave?: (url: string) => void;
  /** A page is shown, or could not be. */
  onLoadEnd: () => void;
};
