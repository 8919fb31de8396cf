import {links} from '@/platform/links';

export type LaunchURL = {protocol: string; hostname: string; query: Record<string, string>};

/** Tells which link launched the client. */
export class LaunchService {
  async getLaunchURL(): Promise<LaunchURL | undefined> {
    try {
      const address = await links.getInitialURL();
      if (!address) return undefined;
      const {protocol, hostname, searchParams} = new URL(address);
      return {protocol, hostname, query: Object.fromEntries(searchParams)};
    } catch {
      return undefined;
    }
  }
}

export const launchService = new LaunchService();
