import {STATUS_CODES} from '@/constants/networking';
import type {ContentTypes} from '@/constants/remoteConfig';
import {axios} from '@/platform/http';
import {isConnected} from '@/platform/network';
import {dropNulls} from '@/utils/dropNulls';
import {createRequestOrder} from '@/utils/useRequestOrder';

import {networkingService} from './networking';
import {path} from './path';
import type {ConfigUpdate, RemoteConfig} from './records';

export type ConfigQuery = {configId?: string; tenantId?: string; productId?: string};
type Validator = (value: unknown) => boolean;

/** Fetches and updates the remote configuration, which contains host URLs and feature settings. */
export class ConfigService {
  static requestTimeout = 30_000;
  static endpoints = {
    config: (tenantId: string, productId: string) => path`/api/v3/configuration/${tenantId}/${productId}`,
    configById: (configId: string) => path`/api/v3/configuration/${configId}`,
  };

  private currentConfig: RemoteConfig | undefined;
  private startRequest = createRequestOrder();

  makeUrl(apiURL: string, {configId, tenantId, productId = ''}: ConfigQuery) {
    if (configId) return apiURL + ConfigService.endpoints.configById(configId);
    if (tenantId) return apiURL + ConfigService.endpoints.config(tenantId, productId);
    return undefined;
  }

  /**
   * Fetches a configuration and makes it the current one. Returns undefined if the request fails, but throws if the
   * device is offline.
   *
   * If a `validator` is given, returns the configuration only if it's valid, and doesn't change the current one.
   */
  async getRemoteConfig(
    apiURL: string,
    token: string,
    {validator, ...query}: ConfigQuery & {validator?: Validator},
  ): Promise<RemoteConfig | undefined> {
    const url = this.makeUrl(apiURL, query);
    if (!url) throw new Error('ConfigService.getRemoteConfig: Unable to build proper config URL');
    const request = this.startRequest();
    if (!(await isConnected())) throw new Error('ConfigService.getRemoteConfig: No Connection');
    try {
      const {data, status} = await axios.get<RemoteConfig>(url, {
        headers: {Authorization: `Bearer ${token}`, 'Cache-Control': 'no-cache'},
        timeout: ConfigService.requestTimeout,
        validateStatus: () => true,
        transformResponse: text => dropNulls(JSON.parse(text)),
      });
      if (validator) return validator(data) ? data : undefined;

      const isUsable = status === STATUS_CODES.SUCCESS_OK && data?.defaults?.urls?.api;
      // Don't replace an existing configuration with an unusable one.
      if (!isUsable && this.currentConfig) return undefined;
      if (!request.accept()) return undefined;
      this.currentConfig = data;
      return data;
    } catch {
      return undefined;
    }
  }

  getCurrentConfig() {
    return this.currentConfig;
  }

  /** Returns the value at a path such as `defaults.settings.groupId`, or the default value if it's missing. */
  getValue<T>(key: string, defaultValue: T): T;
  getValue<T>(key: string): T | undefined;
  getValue<T>(key: string, defaultValue?: T) {
    let value: unknown = this.currentConfig;
    for (const name of key.split('.')) value = (value as Record<string, unknown> | null | undefined)?.[name];
    // Fall back to the default if the value should be an array but isn't. Admins edit the configuration by hand, and
    // screens would crash.
    const isArrayMissing = Array.isArray(defaultValue) && !Array.isArray(value);
    if (value === undefined || isArrayMissing) return defaultValue;
    return value as T;
  }

  getAndValidateValue<T>({
    key,
    defaultValue,
    validator,
  }: {
    key: string;
    defaultValue: T;
    validator: Validator;
  }): T {
    const value = this.getValue<T>(key);
    return validator(value) ? (value as T) : defaultValue;
  }

  /** Returns an empty string before the configuration is loaded, and undefined if it doesn't contain the URL. */
  getUrl(type: ContentTypes): string | undefined {
    if (!this.currentConfig) return '';
    return this.currentConfig.defaults?.urls?.[type];
  }

  getResponsibleGamingUrls() {
    return this.currentConfig?.defaults?.responsibleGaming ?? {};
  }

  getDefaultSetting() {
    return this.currentConfig?.defaults?.settings ?? {};
  }

  putConfig({tenantId, productId, data}: {tenantId: string; productId: string; data: ConfigUpdate}) {
    return networkingService.put<RemoteConfig>({
      url: ConfigService.endpoints.config(tenantId, productId),
      data,
    });
  }

  makeConfigActive({tenantId, productId, configId}: {tenantId: string; productId: string; configId: string}) {
    return networkingService.patch({
      url: ConfigService.endpoints.config(tenantId, productId) + path`/${configId}`,
      params: {makeActive: true},
    });
  }
}

export const configService = new ConfigService();
