import type {ReactElement, Ref} from 'react';

export type WebViewProps = {
  ref?: Ref<WebViewHandle>;
  source: {uri: string} | {html: string};
  /**
   * Called before the page or one of its frames opens another URL. Return false to block it. On Android, `isTopFrame`
   * is always true. In browsers, only called for clicked links in pages with `framedPageScript`.
   */
  shouldLoad?: (request: {url: string; isTopFrame: boolean}) => boolean;
  /** Called whenever the page's URL changes. */
  onNavigate?: (url: string) => void;
  /** Called with the text passed to `ReactNativeWebView.postMessage`. Validate it, because any page can send it. */
  onMessage?: (text: string) => void;
  /** A script that runs in each page after it has loaded. */
  scriptOnLoad?: string;
  /** Called when a page has loaded or failed. */
  onLoadEnd?: () => void;
  /**
   * Called when the page restarts and loses its state:
   *
   * - after the OS has terminated the page to free memory
   * - after Android has opened a URL before `shouldLoad` could reject it
   * - when the player retries after a failure
   */
  onRestart?: () => void;
  /** Replaces a page that can't be loaded. Browsers show their own error page instead. */
  renderFailure?: (reload: () => void) => ReactElement;
  /** Plays videos inside the page instead of full screen. */
  playInlineVideo?: boolean;
  /** True by default. */
  scrolls?: boolean;
  /** Shrinks pages that are designed for larger screens. True by default. */
  zoomsToFit?: boolean;
  /**
   * Lets players return to the previous web page, with Android's back button or a swipe on iOS. Return false while the
   * web view is covered so that the back button closes the screen in front.
   */
  shouldHandleBack?: () => boolean;
  /** Lets scripts open windows without a tap. Windows always open in the default browser. */
  canOpenWindows?: boolean;
  /** Lets scripts focus fields without a tap so that the keyboard stays open between fields. */
  canMoveFocus?: boolean;
};

export type WebViewHandle = {
  /** Runs a script in the page. Does nothing before the page has loaded. */
  run(script: string): void;
  /** Focuses the web view. Android requires this before a script can focus a field on the page. */
  focus(): void;
  /** Removes focus from the page's active field, which closes the keyboard. */
  blur(): void;
};
