import {links} from '@/platform/links';

export type LaunchURL = {protocol: string; hostname: string; query: Record<string, string>};

export class LaunchService {
  /** Returns the URL that launched the app, or undefined if it's missing or invalid. */
  async getLaunchURL(): Promise<LaunchURL | undefined> {
    try {
      const url = await links.getInitialURL();
      if (!url) return undefined;
      const {protocol, hostname, searchParams} = new URL(url);
      return {protocol, hostname, query: Object.fromEntries(searchParams)};
    } catch {
      return undefined;
    }
  }
}

export const launchService = new LaunchService();
