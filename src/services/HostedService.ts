/** Base class for services with their own host. The URLs come from the remote configuration. */
export class HostedService {
  protected baseURL = '';

  setBaseURL({url}: {url: string}) {
    this.baseURL = url;
  }
}
