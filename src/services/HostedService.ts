/** A service with a host of its own, which start-up takes from the remote configuration. */
export class HostedService {
  protected baseURL = '';

  setBaseURL({url}: {url: string}) {
    this.baseURL = url;
  }
}
