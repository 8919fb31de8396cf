import type {axios} from '@/platform/http';
import type {storageService} from '@/platform/storage';
import {dropNulls} from '@/utils/dropNulls';
import {retryOnNetworkError} from '@/utils/retryOnNetworkError';

import type {TranslationTable} from './translationTable';

const LAST_KNOWN_VERSION = 'localization_lastKnownVersion';

export type TranslationFile = {baseURL?: string; version?: string | null; filename: string};

/** `url` is undefined for the bundled translations. */
export type LoadedTranslations = {translations: TranslationTable; url?: string};

type Service = {
  api: Pick<typeof axios, 'get'>;
  storage: typeof storageService;
  _getRemoteLocalizationURL: (file: TranslationFile) => string;
};

/**
 * Downloads the configured version of the translations. If this fails, downloads the last version that worked. Returns
 * undefined if both fail.
 */
export async function downloadTranslations(
  configuredFile: TranslationFile,
  service: Service,
): Promise<LoadedTranslations | undefined> {
  const downloaded = await downloadFile(configuredFile, service);
  if (downloaded) {
    // Don't wait for the device's storage, which may be slow.
    void service.storage.setItem({key: LAST_KNOWN_VERSION, value: String(configuredFile.version)});
    return downloaded;
  }

  const lastVersion = await service.storage.getItem({key: LAST_KNOWN_VERSION});
  const hasJustFailed = lastVersion === String(configuredFile.version);
  return hasJustFailed ? undefined : downloadFile({...configuredFile, version: lastVersion}, service);
}

async function downloadFile(file: TranslationFile, service: Service) {
  if (!file.baseURL || !file.version) return undefined;
  try {
    const url = service._getRemoteLocalizationURL(file);
    const {data} = await retryOnNetworkError(() => service.api.get<unknown>(url));
    const translations = dropNulls(data);
    return isTranslationTable(translations) ? {url, translations} : undefined;
  } catch {
    return undefined;
  }
}

/** Rejects other responses, such as the login page of a public Wi-Fi network. */
function isTranslationTable(data: unknown): data is TranslationTable {
  return typeof data === 'object' && !Array.isArray(data) && Object.keys(data ?? {}).length > 0;
}
