import {links} from '@/platform/links';
import {marketingLinks, type MarketingLinkParams, type OpeningReport} from '@/platform/marketingLinks';

/** Resolves to true when it has taken the link, so that no other handler gets it. */
export type MarketingLinkHandler = (link: {params: MarketingLinkParams}) => Promise<boolean>;

const initialSessionTimeToLive = 7500;

/** Offers the marketing links that open the client to the screens. */
export class BranchService {
  private lastTaken = {link: '', at: -Infinity};

  /** Offers each link to the handlers, one after the other, until one takes it. */
  subscribe(handlers: MarketingLinkHandler[]) {
    marketingLinks.setInitialSessionTimeToLive(initialSessionTimeToLive);
    return marketingLinks.subscribe(report => void this.offer(report, handlers).catch(() => {}));
  }

  /** Gives the address that launched the client to the links' service. */
  async handleInitialBranchURL() {
    const url = await links.getInitialURL();
    if (!url) return undefined;
    await marketingLinks.openURL(url);
    return url;
  }

  private async offer({error, params}: OpeningReport, handlers: MarketingLinkHandler[]) {
    if (error || params?.['+clicked_branch_link'] !== true) return;

    // A link that opens another root brings a new subscriber, which is told of the same opening again.
    const link = JSON.stringify(params);
    const now = performance.now();
    const isRepeated = link === this.lastTaken.link && now - this.lastTaken.at < initialSessionTimeToLive;
    if (isRepeated) return;

    this.lastTaken = {link, at: now};
    for (const handler of handlers) {
      if (await handler({params})) return;
    }
    this.lastTaken = {link: '', at: -Infinity};
  }
}

export const branchService = new BranchService();
