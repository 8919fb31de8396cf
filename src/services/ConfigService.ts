import {STATUS_CODES} from '@/constants/networking';
import type {ContentTypes} from '@/constants/remoteConfig';
import {axios} from '@/platform/http';
import {isConnected} from '@/platform/network';
import {dropNulls} from '@/utils/responses';

import {networkingService} from './networking';
import {path} from './path';
import type {ConfigUpdate, RemoteConfig} from './records';

export type ConfigQuery = {configId?: string; tenantId?: string; productId?: string};
type Validator = (value: unknown) => boolean;

/** The remote configuration: names every host and tunes the features; readers bring their own defaults. */
export class ConfigService {
  static requestTimeout = 30_000;
  static endpoints = {
    config: (tenantId: string, productId: string) => path`/api/v3/configuration/${tenantId}/${productId}`,
    configById: (configId: string) => path`/api/v3/configuration/${configId}`,
  };

  private currentConfig: RemoteConfig | undefined;
  private requests = 0;
  private requestHeld = 0;

  makeUrl(apiURL: string, {configId, tenantId, productId = ''}: ConfigQuery) {
    if (configId) return apiURL + ConfigService.endpoints.configById(configId);
    if (tenantId) return apiURL + ConfigService.endpoints.config(tenantId, productId);
    return undefined;
  }

  /** With a validator the document is only looked at, not held. */
  async getRemoteConfig(
    apiURL: string,
    token: string,
    {validator, ...query}: ConfigQuery & {validator?: Validator},
  ): Promise<RemoteConfig | undefined> {
    const url = this.makeUrl(apiURL, query);
    if (!url) throw new Error('ConfigService.getRemoteConfig: Unable to build proper config URL');
    this.requests += 1;
    const request = this.requests;
    if (!(await isConnected())) throw new Error('ConfigService.getRemoteConfig: No Connection');
    try {
      const {data, status} = await axios.get(url, {
        headers: {Authorization: `Bearer ${token}`, 'Cache-Control': 'no-cache'},
        // Also ends a connection that was accepted and is never answered.
        timeout: ConfigService.requestTimeout,
        validateStatus: () => true,
        transformResponse: text => dropNulls(JSON.parse(text)),
      });
      if (validator) return validator(data) ? data : undefined;
      // A slow reply may arrive after the one to a later request.
      if (request < this.requestHeld) return undefined;
      // A client that is running goes on with what it has.
      const isUsable = status === STATUS_CODES.SUCCESS_OK && data?.defaults?.urls?.api;
      if (this.currentConfig && !isUsable) return undefined;
      this.requestHeld = request;
      this.currentConfig = data;
      return data;
    } catch {
      return undefined;
    }
  }

  getCurrentConfig() {
    return this.currentConfig;
  }

  getValue<T>(key: string, defaultValue: T): T;
  getValue<T>(key: string): T | undefined;
  getValue<T>(key: string, defaultValue?: T) {
    const value = key
      .split('.')
      .reduce<unknown>(
        (held, member) => (held as Record<string, unknown> | null | undefined)?.[member],
        this.currentConfig,
      );
    // Operators write it by hand, and a page that goes through a list can't be drawn without one.
    const isUsable = value !== undefined && (!Array.isArray(defaultValue) || Array.isArray(value));
    return isUsable ? (value as T) : defaultValue;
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

  getUrl(type: ContentTypes): string | undefined {
    return this.currentConfig ? this.currentConfig.defaults?.urls?.[type] : '';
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
