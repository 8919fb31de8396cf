/** Base class of services with their own host. The remote configuration contains the URL of each host. */
export class HostedService {
  protected baseURL = '';

  setBaseURL({url}: {url: string}) {
    this.baseURL = url;
  }
}
