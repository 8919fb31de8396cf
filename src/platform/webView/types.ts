import type {ReactElement, Ref} from 'react';

export type WebViewProps = {
  ref?: Ref<WebViewHandle>;
  source: {uri: string} | {html: string};
  /**
   * Asked before the page goes to another address; false keeps it where it is. Frames within the page ask as well, but
   * Android takes theirs for the page's own. Browsers ask for links only, of pages that bring `framedPageScript` along.
   */
  shouldLoad?: (request: {url: string; isTopFrame: boolean}) => boolean;
  /** The address of each page that is shown, as soon as it is known and once until it changes. */
  onNavigate?: (url: string) => void;
  /** A page sends texts with `ReactNativeWebView.postMessage`, in browsers as well. They may come from anybody. */
  onMessage?: (text: string) => void;
  /** A script that runs in every page once it is loaded. */
  scriptOnLoad?: string;
  /** A page is shown, or could not be. */
  onLoadEnd?: () => void;
  /**
   * The page is lost and begins anew. The system ends pages for want of memory while the player is elsewhere, Android leads
   * them away when the client is too busy to keep them, and players try one again that could not be loaded.
   */
  onRestart?: () => void;
  /** Stands in place of a page that can't be loaded, to try again. Browsers show a page of their own there. */
  renderFailure?: (reload: () => void) => ReactElement;
  /** Videos play inside the page instead of full screen. */
  playInlineVideo?: boolean;
  /** By default a page scrolls. */
  scrolls?: boolean;
  /** By default a page that was made for larger screens is shown smaller. */
  zoomsToFit?: boolean;
  /**
   * With it, Android's back button and the swipe of iPhones lead to the page before, as long as there is one. It tells
   * whether a press of the button is for this page.
   */
  shouldHandleBack?: () => boolean;
  /** Scripts may open windows without a touch. Every window opens in the system's browser. */
  opensWindows?: boolean;
  /** Scripts may move the focus from field to field, and the keyboard stays. */
  movesFocus?: boolean;
};

export type WebViewHandle = {
  /** Runs a script in the page; before the page is loaded nothing happens. */
  run(script: string): void;
  /** Takes the input focus, as Android needs before a page's fields can have it. */
  focus(): void;
  /** Closes the keyboard that a field of the page has opened. */
  blur(): void;
};
