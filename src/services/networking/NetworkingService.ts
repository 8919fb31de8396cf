import type {AxiosRequestConfig, AxiosResponse} from 'axios';
import {Platform} from 'react-native';

import {ErrorCodesEnum, rejectedLocationErrors} from '@/constants/errorCodes';
import {HTTP_METHODS, NETWORK_ERRORS, STATUS_CODES} from '@/constants/networking';
import {axios} from '@/platform/http';
import {createPlayerGuard, store, type PlayerGuard} from '@/store';
import {setXpointToken} from '@/store/ui';
import {getDeviceInfo} from '@/utils/device';
import {NetworkingError, NoResponseError} from '@/utils/errors';
import {retryOnNetworkError} from '@/utils/retryOnNetworkError';
import {isHtmlResponse} from '@/utils/responses';
import {updateServerClock} from '@/utils/serverClock';

import {parseResponse} from './parseResponse';
import {SessionManager, type RequestTokens, type EndSession} from './SessionManager';

export type RequestOptions = {
  url: string;
  params?: Record<string, unknown>;
  data?: unknown;
  headers?: Record<string, string>;
  controller?: AbortController;
  /** For payments and uploads, which may take a server or a slow network longer. */
  hasLongTimeout?: boolean;
  /** Changes nothing, whatever its method. */
  isReadOnly?: boolean;
};

export type GraphQLRequest = {query: string; operationName: string; variables?: Record<string, unknown>};

/** With the access token that the request carried; visitors have none. */
type Attempt = {accessToken: string; reply: AxiosResponse | undefined};

type Location = {country?: string; region?: string};

const hasFailed = (reply: AxiosResponse | undefined) => !reply || reply.status < 200 || reply.status > 299;

/** Only servers know for certain whether its token has run out: clocks of phones are wrong. The next press gets another. */
function forgetRefusedLocation({headers}: AxiosRequestConfig, reply: AxiosResponse | undefined) {
  const isRefused = rejectedLocationErrors.includes(reply?.data?.code);
  if (isRefused && headers?.xpoint === store.getState().ui.xpointToken) {
    store.dispatch(setXpointToken({xpointToken: ''}));
  }
}

/** The one road to the backend: adds headers and session to each request and has expired sessions renewed. */
export class NetworkingService {
  static SessionEndpoint = '/api/v1/sessions';
  static AuthenticationType = {refresh: 'refresh'} as const;
  /**
   * Android would wait for ever. In this time a slow phone network brings an answer; when none has come, the request may
   * have been carried out all the same.
   */
  static timeLimit = 30_000;
  static longTimeLimit = 60_000;

  baseURL = '';
  private api = axios.create({
    headers: {
      'Access-Control-Allow-Origin': '*',
      // Else browsers hold a read back while an earlier one of the same address has no answer.
      ...(Platform.OS === 'web' && {'Cache-Control': 'no-cache'}),
    },
    validateStatus: () => true,
  });
  private session: SessionManager;

  constructor({logout, productId}: {logout: EndSession; productId: string}) {
    this.session = new SessionManager(this.requestNewTokens, logout);
    getDeviceInfo().then(({appName, appVersion, appBuildNumber, idfv, platform}) =>
      this.setDefaultHeaders({
        'x-app-name': appName,
        'x-app-version': appVersion,
        'x-app-build': appBuildNumber,
        'x-product-id': productId,
        'x-device-id': idfv,
        'x-platform': platform,
      }),
    );
  }

  get<Reply>({url, params, headers, controller}: Omit<RequestOptions, 'data'>) {
    return this.send<Reply>(HTTP_METHODS.GET, {url, params, headers, controller, isReadOnly: true});
  }

  post<Reply>(options: RequestOptions) {
    return this.send<Reply>(HTTP_METHODS.POST, options);
  }

  patch<Reply>(options: RequestOptions) {
    return this.send<Reply>(HTTP_METHODS.PATCH, options);
  }

  put<Reply>(options: RequestOptions) {
    return this.send<Reply>(HTTP_METHODS.PUT, options);
  }

  delete<Reply>({url, data, headers, controller}: Omit<RequestOptions, 'params'>) {
    return this.send<Reply>(HTTP_METHODS.DELETE, {url, data, headers, controller});
  }

  async graphQL<Data>({
    url,
    data,
    headers,
  }: {
    url: string;
    data: GraphQLRequest;
    headers?: Record<string, string>;
  }) {
    const {query, variables, operationName} = data;
    if (!query || !operationName || !query.includes(operationName)) {
      throw new NetworkingError({
        name: NETWORK_ERRORS.GRAPHQL_QUERY,
        message: NETWORK_ERRORS.GRAPHQL_QUERY,
        errorCode: ErrorCodesEnum.GRAPHQL_REQUEST_ERROR,
      });
    }
    type GraphQLError = {message?: string; extensions?: {code?: string; status?: number}};
    const body = await this.post<{data?: Data; errors?: GraphQLError[]} | null>({
      url,
      headers,
      data: {query, variables, operationName},
      isReadOnly: true,
    });
    const {data: answer, errors} = body ?? {};
    // Some servers always list their errors, also when there are none.
    if (!errors || (answer && !errors.length)) return answer;
    const [error] = errors;
    throw new NetworkingError({
      name: 'GraphQL Server Error',
      message: error?.message ?? 'Client Backend Error',
      errorCode: error?.extensions?.code ?? ErrorCodesEnum.CLIENT_BACKEND_DEFAULT,
      statusCode: error?.extensions?.status ?? STATUS_CODES.SERVER_ERROR,
    });
  }

  setBaseURL({url}: {url: string}) {
    this.baseURL = url;
    this.api.defaults.baseURL = url;
  }

  setLocationHeader({location}: {location: Location}) {
    this.setDefaultHeaders({'x-device-country': location.country, 'x-device-region': location.region});
  }

  clearLocationHeader() {
    delete this.api.defaults.headers['x-device-country'];
    delete this.api.defaults.headers['x-device-region'];
  }

  /** For roads of their own, such as the live streams, which must not use the refresh token up by themselves. */
  refreshSession(accessToken: string) {
    return this.session.refresh(accessToken);
  }

  private setDefaultHeaders(headers: Record<string, string | null | undefined>) {
    for (const [name, value] of Object.entries(headers)) {
      if (value) this.api.defaults.headers[name] = value;
    }
  }

  protected async send<Reply>(
    method: string,
    {url, params, data, headers, controller, hasLongTimeout, isReadOnly = false}: RequestOptions,
  ) {
    const request: AxiosRequestConfig = {
      method,
      url,
      signal: controller?.signal,
      timeout: hasLongTimeout ? NetworkingService.longTimeLimit : NetworkingService.timeLimit,
      ...(params && {params}),
      ...(headers && {headers}),
      ...(data !== undefined && {data}),
    };
    return parseResponse(await this.exchange(request, isReadOnly)) as Reply;
  }

  /** The last reply, whatever its status. */
  private async exchange(request: AxiosRequestConfig, isRead: boolean) {
    const player = createPlayerGuard();
    const first = await this.attempt(request, isRead);
    const runsAgain = await this.mayRunAgain(isRead, first, player);
    const last = runsAgain ? await this.attempt(request, isRead) : first;
    if (!last.reply) throw new NoResponseError();
    if (hasFailed(last.reply)) {
      this.session.endIfTokenInvalid(last.accessToken, last.reply?.data?.code);
      forgetRefusedLocation(request, last.reply);
    }
    const isStillExpired = runsAgain && last.accessToken === first.accessToken;
    if (isStillExpired && last.reply?.status === STATUS_CODES.NOT_AUTHORIZED) throw new NoResponseError(true);
    return last.reply;
  }

  /** Session and location are read anew each time, so that a request sent again carries what holds by then. */
  private async attempt(request: AxiosRequestConfig, isRead: boolean): Promise<Attempt> {
    const {authentication, settings} = store.getState();
    const accessToken = authentication.accessToken ?? '';
    if (settings.deviceLocation) this.setLocationHeader({location: settings.deviceLocation});
    const headers = {...request.headers, Authorization: `Bearer ${accessToken || authentication.anonToken}`};
    const ask = () => this.api.request({...request, headers});
    const reply = await (isRead ? retryOnNetworkError(ask) : ask()).catch(() => undefined);
    if (reply && !isHtmlResponse(reply)) updateServerClock(reply.headers.date);
    return {accessToken, reply};
  }

  /** Where an expired session may be the reason, it has been renewed or has ended by the time of the answer. */
  private async mayRunAgain(isRead: boolean, {accessToken, reply}: Attempt, player: PlayerGuard) {
    const isRefused = reply?.status === STATUS_CODES.NOT_AUTHORIZED;
    // A write that failed otherwise may have been carried out: sent again, it could charge twice.
    const isReason = isRefused || (isRead && hasFailed(reply) && this.session.isRefreshing(accessToken));
    if (!accessToken || !isReason) return false;
    await this.session.refresh(accessToken);
    // What one player wanted must not happen in the name of the next.
    return isRead || player.isSignedIn();
  }

  /** Sent past the road above: a refresh that met an expired session would wait for itself. */
  private requestNewTokens: RequestTokens = credentials => {
    const ownHeaders = Object.entries(this.api.defaults.headers).filter(
      ([name, value]) => name.startsWith('x-') && value,
    );
    return axios.post(
      this.baseURL + NetworkingService.SessionEndpoint,
      {authentication: {type: NetworkingService.AuthenticationType.refresh, credentials}, eventInfo: {}},
      {
        headers: {
          ...Object.fromEntries(ownHeaders),
          Accept: 'application/json',
          'Content-Type': 'application/json',
          Authorization: `Bearer ${store.getState().authentication.anonToken}`,
        },
        // Who waits for it has waited for an answer of their own before.
        timeout: NetworkingService.longTimeLimit,
        validateStatus: () => true,
        transformResponse: text => text,
      },
    );
  };
}
