import axios, {isAxiosError, type AxiosInstance, type AxiosRequestConfig, type AxiosResponse} from 'axios';

import {ErrorCodesEnum} from '@/constants/application';
import {HTTP_METHODS, LOGOUT_ERROR_CODES, NETWORK_ERRORS, STATUS_CODES} from '@/constants/networking';
import {signedInUserId, store} from '@/store';
import {setTokens} from '@/store/authentication';
import {getDeviceInfo} from '@/utils/device';
import {NetworkingError} from '@/utils/errors';

import {readReply} from './replies';

export type Options = {
  url: string;
  params?: Record<string, unknown>;
  data?: unknown;
  headers?: Record<string, string>;
  controller?: AbortController;
};

export type GraphQLRequest = {query: string; operationName: string; variables?: Record<string, unknown>};

type Location = {country?: string; region?: string};

const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : String(failure));

/** The one road to the backend: adds headers and session to each request and keeps the session alive. */
export class NetworkingService {
  static SessionEndpoint = '/api/v1/sessions';
  static AuthenticationType = {refresh: 'refresh'} as const;
  /** Android would wait for ever, and every request that waits for the new session with it. */
  static refreshLimit = 60_000;

  baseURL = '';
  private api: AxiosInstance = axios.create({headers: {'Access-Control-Allow-Origin': '*'}});
  private refreshingPromise: Promise<void> | undefined;
  private logout: (reason: unknown) => void;

  constructor({logout, productId}: {logout: (reason: unknown) => void; productId: string}) {
    this.logout = logout;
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

  get<Reply>({url, params, headers, controller}: Omit<Options, 'data'>) {
    return this.send<Reply>(HTTP_METHODS.GET, {url, params, headers, controller});
  }

  post<Reply>(options: Options) {
    return this.send<Reply>(HTTP_METHODS.POST, options);
  }

  patch<Reply>(options: Options) {
    return this.send<Reply>(HTTP_METHODS.PATCH, options);
  }

  put<Reply>(options: Options) {
    return this.send<Reply>(HTTP_METHODS.PUT, options);
  }

  delete<Reply>({url, data, headers, controller}: Omit<Options, 'params'>) {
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
    });
    if (!body?.errors) return body?.data;
    const [error] = body.errors;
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

  private setDefaultHeaders(headers: Record<string, string | null | undefined>) {
    for (const [name, value] of Object.entries(headers)) {
      if (value) this.api.defaults.headers[name] = value;
    }
  }

  protected async send<Reply>(method: string, {url, params, data, headers, controller}: Options) {
    const request: AxiosRequestConfig = {
      method,
      url,
      signal: controller?.signal,
      ...(params && {params}),
      ...(headers && {headers}),
      ...(data !== undefined && {data}),
    };
    return readReply(await this.exchange(request)) as Reply;
  }

  /** The reply, whatever its status; none when there was no reply. */
  private async exchange(request: AxiosRequestConfig): Promise<AxiosResponse | undefined> {
    try {
      return await this.attempt(request);
    } catch (failure) {
      const reply = isAxiosError(failure) ? failure.response : undefined;
      // A refusal may arrive when its session is over and another player has logged in.
      if (reply?.config.headers.Authorization === this.bearer()) this.checkAccessTokenIssues(reply.data);
      return reply;
    }
  }

  private async attempt(request: AxiosRequestConfig) {
    const userId = signedInUserId();
    try {
      return await this.api.request(this.withSession(request));
    } catch (failure) {
      const isUnauthorised =
        isAxiosError(failure) && failure.response?.status === STATUS_CODES.NOT_AUTHORIZED;
      // A write that failed otherwise may have been carried out: sent again, it could charge twice.
      const mayRunAgain = isUnauthorised || request.method === HTTP_METHODS.GET;
      if (!mayRunAgain || !(isUnauthorised || this.refreshingPromise)) throw failure;

      this.refreshingPromise ??= this.refreshSession().finally(() => (this.refreshingPromise = undefined));
      await this.refreshingPromise;
      // What one player wanted must not happen in the name of the next.
      if (request.method !== HTTP_METHODS.GET && signedInUserId() !== userId) throw failure;
      return this.api.request(this.withSession(request));
    }
  }

  /** Session and location are read anew each time, so that a request sent again carries what holds by then. */
  private withSession(request: AxiosRequestConfig): AxiosRequestConfig {
    const {deviceLocation} = store.getState().settings;
    if (deviceLocation) this.setLocationHeader({location: deviceLocation});
    return {...request, headers: {...request.headers, Authorization: this.bearer()}};
  }

  private bearer() {
    const {accessToken, anonToken} = store.getState().authentication;
    return `Bearer ${accessToken ?? anonToken}`;
  }

  /** Never fails: requests that wait for it are sent again with whatever session the store holds then. */
  private async refreshSession() {
    const {refreshToken, accessToken, anonToken} = store.getState().authentication;
    // Somebody may log out, or another player log in, before the answer is here: then it concerns nobody.
    const isStillOurs = () => store.getState().authentication.refreshToken === refreshToken;
    const ownHeaders = Object.entries(this.api.defaults.headers).filter(
      ([name, value]) => name.startsWith('x-') && value,
    );
    try {
      const reply = await axios.post(
        `${this.baseURL}${NetworkingService.SessionEndpoint}`,
        {
          authentication: {
            type: NetworkingService.AuthenticationType.refresh,
            credentials: {refreshToken, accessToken},
          },
          eventInfo: {},
        },
        {
          headers: {
            ...Object.fromEntries(ownHeaders),
            Accept: 'application/json',
            'Content-Type': 'application/json',
            Authorization: `Bearer ${anonToken}`,
          },
          timeout: NetworkingService.refreshLimit,
          validateStatus: () => true,
          transformResponse: text => text,
        },
      );
      if (!isStillOurs()) return;
      if (reply.status !== STATUS_CODES.SUCCESS_OK) {
        this.logout(`Failed to refresh token code: [${reply.status}]`);
        return;
      }
      const renewed = JSON.parse(reply.data);
      if (renewed.accessToken && renewed.refreshToken) {
        const {accessToken: newAccess, refreshToken: newRefresh} = renewed;
        store.dispatch(setTokens({accessToken: newAccess, refreshToken: newRefresh}));
      }
    } catch (failure) {
      if (isStillOurs()) this.logout(`Failed to refresh token error [${messageOf(failure)}]`);
    }
  }

  private checkAccessTokenIssues(body: {code?: string} | undefined) {
    if (body?.code && (LOGOUT_ERROR_CODES as readonly string[]).includes(body.code)) {
      this.logout(`Access token issue, code: [${body.code}F]`);
    }
  }
}
