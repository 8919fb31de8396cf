import {productId, Products} from '@/constants/edition';
import {axios} from '@/platform/http';
import {storageService} from '@/platform/storage';
import {dropNulls} from '@/utils/dropNulls';
import {retryOnNetworkError} from '@/utils/retryOnNetworkError';
import type {I18NType} from '@/utils/texts';
import {createRequestOrder} from '@/utils/useRequestOrder';

import {formats, fallbackValues} from './formats';
import unpublishedTranslations from './locales/unpublished.json';
import {TranslationEngine} from './translationEngine';
import type {TranslationKey, TranslationValues} from './translationEngine';
import type {TranslationTable} from './translationTable';

/** Timeout in milliseconds. Short, because players wait for this download at startup. */
const DOWNLOAD_TIMEOUT = 10_000;
const LAST_KNOWN_VERSION = 'localization_lastKnownVersion';

type TranslationFile = {baseURL?: string; version?: string | null; filename: string};
/** `url` is undefined for the bundled translations. */
type LoadedTranslations = {translations: TranslationTable; url?: string};

class I18nService {
  readonly api = axios.create({timeout: DOWNLOAD_TIMEOUT});
  /** Starts with unpublished translations, because downloads may not include them yet. */
  readonly i18nEngine = new TranslationEngine(formats, unpublishedTranslations, fallbackValues);
  readonly storage = storageService;
  hasBeenInitialized = false;
  resourceBundle: TranslationTable = {};
  private pendingActions: (() => void)[] = [];
  private startLoad = createRequestOrder();
  /** Undefined while the bundled translations are active. */
  private activeUrl: string | undefined;

  _getRemoteLocalizationURL({baseURL, version, filename}: TranslationFile) {
    return `${baseURL}/${version}/en/${filename}`;
  }

  /**
   * Downloads the configured version of the translations. If this fails, falls back to the last downloaded version,
   * then to the current translations, and then to the bundled ones (`local`).
   */
  async initI18n({
    i18nVersion,
    i18nUrl,
    useLocal,
    local,
    filename = 'en-US.json',
  }: {
    i18nVersion?: string;
    i18nUrl?: string;
    useLocal?: boolean;
    local: {en: TranslationTable};
    filename?: string;
  }) {
    // Accepting a load makes the app ignore the responses to earlier ones.
    const load = this.startLoad();
    if (useLocal) {
      load.accept();
      this.activateTranslations({translations: local.en});
      return;
    }

    const configuredFile = {baseURL: i18nUrl, version: i18nVersion, filename};
    const isAlreadyActive = this._getRemoteLocalizationURL(configuredFile) === this.activeUrl;
    if (isAlreadyActive) {
      load.accept();
      return;
    }

    const downloaded = await this.downloadTranslations(configuredFile);
    const keepsCurrentTranslations = !downloaded && this.hasBeenInitialized;
    if (keepsCurrentTranslations) return;
    if (load.accept()) this.activateTranslations(downloaded ?? {translations: local.en});
  }

  /**
   * Downloads the configured version of the translations. If this fails, downloads the last version that worked. Returns
   * undefined if both fail.
   */
  private async downloadTranslations(configuredFile: TranslationFile) {
    const downloaded = await this.downloadFile(configuredFile);
    if (downloaded) {
      // Don't wait for the device's storage, which may be slow.
      void this.storage.setItem({key: LAST_KNOWN_VERSION, value: String(configuredFile.version)});
      return downloaded;
    }

    const lastVersion = await this.storage.getItem({key: LAST_KNOWN_VERSION});
    const hasJustFailed = lastVersion === String(configuredFile.version);
    return hasJustFailed ? undefined : this.downloadFile({...configuredFile, version: lastVersion});
  }

  private async downloadFile(file: TranslationFile): Promise<LoadedTranslations | undefined> {
    if (!file.baseURL || !file.version) return undefined;
    try {
      const url = this._getRemoteLocalizationURL(file);
      const {data} = await retryOnNetworkError(() => this.api.get<unknown>(url));
      const translations = dropNulls(data);
      return isTranslationTable(translations) ? {url, translations} : undefined;
    } catch {
      return undefined;
    }
  }

  private activateTranslations({translations, url}: LoadedTranslations) {
    this.activeUrl = url;
    this.resourceBundle = translations;
    this.i18nEngine.mergeTranslations(this.resourceBundle);
    this.hasBeenInitialized = true;
    this.pendingActions.splice(0).forEach(action => action());
  }

  runWhenInitialized(action: () => void) {
    if (this.hasBeenInitialized) action();
    else this.pendingActions.push(action);
  }

  /** Translates the first key that has a translation. Translations for the current edition take precedence. */
  t = (key: TranslationKey, valuesOrFallback?: TranslationValues | string) => {
    const keys = typeof key === 'string' ? [key] : key;
    const editionKeys = productId === Products.zarn_dfs ? [] : keys.map(name => `${productId}.${name}`);
    const candidates = [...editionKeys, ...keys];
    if (typeof valuesOrFallback === 'string') return this.i18nEngine.t(candidates, {}, valuesOrFallback);
    return this.i18nEngine.t(candidates, valuesOrFallback);
  };

  /** Translates text from the server. Unlike `t`, ignores translations for the current edition. */
  tSSR = (text?: Partial<I18NType> | null) => this.i18nEngine.t(text?.i18nKey ?? [], text?.additionalOptions);

  exists({key, options}: {key: TranslationKey; options?: TranslationValues}) {
    return this.i18nEngine.exists(key, options);
  }
}

/** Rejects other responses, such as the login page of a public Wi-Fi network. */
function isTranslationTable(data: unknown): data is TranslationTable {
  return typeof data === 'object' && !Array.isArray(data) && Object.keys(data ?? {}).length > 0;
}

export const i18nService = new I18nService();
