/** Base class of services with their own host. The app sets the host when it has loaded the remote configuration. */
export class HostedService {
  protected baseURL = '';

  setBaseURL({url}: {url: string}) {
    this.baseURL = url;
  }
}
