import type {AxiosRequestConfig, AxiosResponse} from 'axios';
import {Platform} from 'react-native';

import {ErrorCodesEnum, rejectedLocationErrors} from '@/constants/errorCodes';
import {HTTP_METHODS, NETWORK_ERRORS, STATUS_CODES} from '@/constants/networking';
import {axios} from '@/platform/http';
import {createPlayerGuard, store} from '@/store';
import {setXpointToken} from '@/store/ui';
import {getDeviceInfo} from '@/utils/device';
import {NetworkingError, NoResponseError} from '@/utils/errors';
import {retryOnNetworkError} from '@/utils/retryOnNetworkError';
import {isHtmlResponse} from '@/utils/isHtmlResponse';
import {updateServerClock} from '@/utils/serverClock';

import {parseResponse} from './parseResponse';
import {SessionManager, type RequestTokens, type EndSession} from './SessionManager';

export type RequestOptions = {
  url: string;
  params?: Record<string, unknown>;
  data?: unknown;
  headers?: Record<string, string>;
  controller?: AbortController;
  /** Set this for payments and uploads, which can take longer. */
  hasLongTimeout?: boolean;
  /** Set this for POST requests that don't change any data. They are safe to retry. */
  isReadOnly?: boolean;
  /** Set this if the response is a deposit. Its `error` explains why it was declined, not why the request failed. */
  returnsDeposit?: boolean;
};

export type GraphQLRequest = {query: string; operationName: string; variables?: Record<string, unknown>};

type Attempt = {
  /** The token that the request was sent with. Empty for signed-out users. */
  accessToken: string;
  /** Undefined if the request timed out or the connection failed. */
  response: AxiosResponse | undefined;
};

type Location = {country?: string; region?: string};

const hasFailed = (response: AxiosResponse | undefined) =>
  !response || response.status < 200 || response.status > 299;

/**
 * Clears a location token that the server rejected so that the app requests a new one. Checking the expiry date isn't
 * enough, because the device's clock may be wrong.
 */
function clearRejectedLocationToken({headers}: AxiosRequestConfig, response: AxiosResponse) {
  const isLocationRejected = rejectedLocationErrors.includes(response.data?.code);
  if (isLocationRejected && headers?.xpoint === store.getState().ui.xpointToken) {
    store.dispatch(setXpointToken({xpointToken: ''}));
  }
}

/** Sends requests to the backend. Adds the common headers and refreshes expired sessions. */
export class NetworkingService {
  static SessionEndpoint = '/api/v1/sessions';
  static AuthenticationType = {refresh: 'refresh'} as const;
  /** Timeout in milliseconds. The backend may still process a request that has timed out. */
  static requestTimeout = 30_000;
  /** Timeout in milliseconds. Applies to requests with `hasLongTimeout` and to session refreshes. */
  static longRequestTimeout = 60_000;

  baseURL = '';
  private api = axios.create({
    headers: {
      'Access-Control-Allow-Origin': '*',
      // Without this header, browsers delay a GET request while another request for the same URL is pending.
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

  get<Body>({url, params, headers, controller, returnsDeposit}: Omit<RequestOptions, 'data'>) {
    const request = {url, params, headers, controller, returnsDeposit, isReadOnly: true};
    return this.send<Body>(HTTP_METHODS.GET, request);
  }

  post<Body>(options: RequestOptions) {
    return this.send<Body>(HTTP_METHODS.POST, options);
  }

  patch<Body>(options: RequestOptions) {
    return this.send<Body>(HTTP_METHODS.PATCH, options);
  }

  put<Body>(options: RequestOptions) {
    return this.send<Body>(HTTP_METHODS.PUT, options);
  }

  delete<Body>({url, data, headers, controller}: Omit<RequestOptions, 'params'>) {
    return this.send<Body>(HTTP_METHODS.DELETE, {url, data, headers, controller});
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
    const {data: result, errors} = body ?? {};
    if (!errors) return result;
    // Some servers send an empty `errors` array with successful results.
    if (result && !errors.length) return result;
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

  /** Refreshes the session for connections that don't use this class, such as the live event streams. */
  refreshSession(accessToken: string) {
    return this.session.tryToRefresh(accessToken);
  }

  private setDefaultHeaders(headers: Record<string, string | null | undefined>) {
    for (const [name, value] of Object.entries(headers)) {
      if (value) this.api.defaults.headers[name] = value;
    }
  }

  protected async send<Body>(
    method: string,
    {
      url,
      params,
      data,
      headers,
      controller,
      hasLongTimeout,
      isReadOnly = false,
      returnsDeposit,
    }: RequestOptions,
  ) {
    const request: AxiosRequestConfig = {
      method,
      url,
      signal: controller?.signal,
      timeout: hasLongTimeout ? NetworkingService.longRequestTimeout : NetworkingService.requestTimeout,
      ...(params && {params}),
      ...(headers && {headers}),
      ...(data !== undefined && {data}),
    };
    const response = await this.sendWithSessionRefresh(request, isReadOnly);
    return parseResponse(response, {returnsDeposit}) as Body;
  }

  /** Sends a request. If the session may have expired, refreshes it and sends the request again. */
  private async sendWithSessionRefresh(request: AxiosRequestConfig, isReadOnly: boolean) {
    const player = createPlayerGuard();
    const firstAttempt = await this.sendWithCurrentSession(request, isReadOnly);
    let retry: Attempt | undefined;
    if (this.shouldRefreshSession(firstAttempt, isReadOnly)) {
      await this.session.tryToRefresh(firstAttempt.accessToken);
      // Don't resend a payment if another player has logged in during the refresh.
      const canRetry = isReadOnly || player.isSignedIn();
      if (canRetry) retry = await this.sendWithCurrentSession(request, isReadOnly);
    }

    const {accessToken, response} = retry ?? firstAttempt;
    if (!response) throw new NoResponseError();
    if (hasFailed(response)) {
      this.session.endIfTokenInvalid(accessToken, response.data?.code);
      clearRejectedLocationToken(request, response);
    }
    const hasRefreshFailed = retry?.accessToken === firstAttempt.accessToken;
    if (hasRefreshFailed && response.status === STATUS_CODES.NOT_AUTHORIZED) {
      // The backend rejected the expired token twice, so it never processed the request.
      const wasNeverExecuted = true;
      throw new NoResponseError(wasNeverExecuted);
    }
    return response;
  }

  /** Reads the access token from the store on each call so that a retry uses the new one. */
  private async sendWithCurrentSession(request: AxiosRequestConfig, isReadOnly: boolean): Promise<Attempt> {
    const {authentication, settings} = store.getState();
    const accessToken = authentication.accessToken ?? '';
    if (settings.deviceLocation) this.setLocationHeader({location: settings.deviceLocation});
    const headers = {...request.headers, Authorization: `Bearer ${accessToken || authentication.anonToken}`};
    const sendRequest = () => this.api.request({...request, headers});
    const pendingResponse = isReadOnly ? retryOnNetworkError(sendRequest) : sendRequest();
    const response = await pendingResponse.catch(() => undefined);
    if (response && !isHtmlResponse(response)) updateServerClock(response.headers.date);
    return {accessToken, response};
  }

  private shouldRefreshSession({accessToken, response}: Attempt, isReadOnly: boolean) {
    if (!accessToken) return false;
    if (response?.status === STATUS_CODES.NOT_AUTHORIZED) return true;
    // After other errors, the backend may have processed the request. Resending a payment could charge players twice.
    if (!isReadOnly) return false;
    return hasFailed(response) && this.session.isRefreshing(accessToken);
  }

  /** Bypasses `send` to avoid a deadlock: after a 401 response, `send` waits for the pending refresh. */
  private requestNewTokens: RequestTokens = credentials => {
    const appHeaders = Object.entries(this.api.defaults.headers).filter(
      ([name, value]) => name.startsWith('x-') && value,
    );
    return axios.post(
      NetworkingService.SessionEndpoint,
      {authentication: {type: NetworkingService.AuthenticationType.refresh, credentials}, eventInfo: {}},
      {
        // Let Axios join the URLs, because the base URL may end with a slash.
        baseURL: this.baseURL,
        headers: {
          ...Object.fromEntries(appHeaders),
          Accept: 'application/json',
          'Content-Type': 'application/json',
          Authorization: `Bearer ${store.getState().authentication.anonToken}`,
        },
        timeout: NetworkingService.longRequestTimeout,
        validateStatus: () => true,
        transformResponse: text => text,
      },
    );
  };
}
