import {links} from '@/platform/links';
import {marketingLinks, type MarketingLinkParams, type AppOpenEvent} from '@/platform/marketingLinks';

/** Resolves to true if it handled the link. The remaining handlers are then skipped. */
export type MarketingLinkHandler = (link: {params: MarketingLinkParams}) => Promise<boolean>;

/** Time in milliseconds. Listeners that subscribe within this time still receive the link that opened the app. */
const initialSessionTimeToLive = 7500;

/** Calls handlers when a marketing link opens the app. */
export class BranchService {
  private lastHandledLink = {params: '', time: -Infinity};

  /** Calls the handlers in order until one of them handles the link. */
  subscribe(handlers: MarketingLinkHandler[]) {
    marketingLinks.setInitialSessionTimeToLive(initialSessionTimeToLive);
    return marketingLinks.subscribe(event => void this.handleLink(event, handlers).catch(() => {}));
  }

  private async handleLink({error, params}: AppOpenEvent, handlers: MarketingLinkHandler[]) {
    if (error || params?.['+clicked_branch_link'] !== true) return;

    // Ignore repeated links. If a link replaces the root screen, the new screen subscribes and receives the link again.
    const link = {params: JSON.stringify(params), time: performance.now()};
    const isRepeated =
      link.params === this.lastHandledLink.params &&
      link.time - this.lastHandledLink.time < initialSessionTimeToLive;
    if (isRepeated) return;

    this.lastHandledLink = link;
    for (const handler of handlers) {
      if (await handler({params})) return;
    }
    this.lastHandledLink = {params: '', time: -Infinity};
  }

  /** Passes the launch URL to the marketing link SDK and returns it. */
  async handleInitialBranchURL() {
    const url = await links.getInitialURL();
    if (!url) return undefined;
    await marketingLinks.openURL(url);
    return url;
  }
}

export const branchService = new BranchService();
