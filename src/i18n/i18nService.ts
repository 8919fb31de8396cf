import {productId, Products} from '@/constants/edition';
import {axios} from '@/platform/http';
import {storageService} from '@/platform/storage';
import {retryOnNetworkError} from '@/utils/retryOnNetworkError';
import {dropNulls} from '@/utils/responses';
import type {I18NType} from '@/utils/texts';
import {createRequestOrder} from '@/utils/useRequestOrder';
import {formats, fallbackValues} from './formats';
import unpublishedTranslations from './locales/unpublished.json';
import {TranslationEngine} from './translationEngine';
import type {TranslationKey, TranslationValues} from './translationEngine';
import type {TranslationTable} from './translationTable';

const LAST_KNOWN_VERSION = 'localization_lastKnownVersion';

/** In milliseconds. Short, because players wait for this download when the app starts. */
const DOWNLOAD_TIMEOUT = 10_000;

type TranslationFile = {baseURL?: string; version?: string | null; filename: string};

/** `url` is undefined for the bundled translations. */
type LoadedTranslations = {translations: TranslationTable; url?: string};

/**
 * Rejects responses that aren't translations, such as the login page of a public Wi-Fi. Otherwise, the app would show
 * keys instead of texts.
 */
function isTranslationTable(data: unknown): data is TranslationTable {
  return typeof data === 'object' && !Array.isArray(data) && Object.keys(data ?? {}).length > 0;
}

class I18nService {
  readonly api = axios.create({timeout: DOWNLOAD_TIMEOUT});
  /** Starts with the translations of new texts, because the downloaded translations may lack them. */
  readonly i18nEngine = new TranslationEngine(formats, unpublishedTranslations, fallbackValues);
  readonly storage = storageService;
  hasBeenInitialized = false;
  resourceBundle: TranslationTable = {};
  private pendingActions: (() => void)[] = [];
  private startLoad = createRequestOrder();
  /** URL of the current translations. Undefined for the bundled ones. */
  private activeUrl: string | undefined;

  _getRemoteLocalizationURL({baseURL, version, filename}: TranslationFile) {
    return `${baseURL}/${version}/en/${filename}`;
  }

  /**
   * Downloads the configured version of the translations. If that fails, uses the first of these that is available: the
   * last downloaded version, the current translations, or the bundled ones (`local`).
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
    const load = this.startLoad();
    const bundled = {translations: local.en};
    if (useLocal) {
      load.accept();
      this.activateTranslations(bundled);
      return;
    }

    const configuredFile = {baseURL: i18nUrl, version: i18nVersion, filename};
    const isAlreadyActive = this._getRemoteLocalizationURL(configuredFile) === this.activeUrl;
    if (isAlreadyActive) {
      // Ignores the responses to earlier loads.
      load.accept();
      return;
    }

    const downloaded = await this.downloadTranslations(configuredFile);
    const keepsCurrentTranslations = !downloaded && this.hasBeenInitialized;
    if (keepsCurrentTranslations) return;
    if (load.accept()) this.activateTranslations(downloaded ?? bundled);
  }

  private activateTranslations({translations, url}: LoadedTranslations) {
    this.activeUrl = url;
    this.resourceBundle = translations;
    this.i18nEngine.mergeTranslations(this.resourceBundle);
    this.hasBeenInitialized = true;
    this.pendingActions.splice(0).forEach(action => action());
  }

  private async downloadTranslations(
    configuredFile: TranslationFile,
  ): Promise<LoadedTranslations | undefined> {
    const downloaded = await this.downloadFile(configuredFile);
    if (downloaded) {
      // Not awaited, because the device's storage may be slow.
      void this.storage.setItem({key: LAST_KNOWN_VERSION, value: String(configuredFile.version)});
      return downloaded;
    }

    const lastVersion = await this.storage.getItem({key: LAST_KNOWN_VERSION});
    // The download of this version has just failed, so it isn't requested again.
    if (lastVersion === String(configuredFile.version)) return undefined;
    return this.downloadFile({...configuredFile, version: lastVersion});
  }

  private async downloadFile(file: TranslationFile) {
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

  /** Runs the action immediately, or as soon as the translations are loaded. */
  runWhenInitialized(action: () => void) {
    if (this.hasBeenInitialized) action();
    else this.pendingActions.push(action);
  }

  /**
   * Returns the translation of the first key that has one. Translations of the running edition take precedence. The
   * second argument contains the values for placeholders, or a fallback text.
   */
  t = (key: TranslationKey, valuesOrFallback?: TranslationValues | string) => {
    const keys = typeof key === 'string' ? [key] : key;
    const editionKeys = productId === Products.zarn_dfs ? [] : keys.map(name => `${productId}.${name}`);
    const candidates = [...editionKeys, ...keys];
    if (typeof valuesOrFallback === 'string') return this.i18nEngine.t(candidates, {}, valuesOrFallback);
    return this.i18nEngine.t(candidates, valuesOrFallback);
  };

  /**
   * Translates a text that the server sent as a key with values. Unlike `t`, ignores translations for the running
   * edition.
   */
  tSSR = (text?: Partial<I18NType> | null) => this.i18nEngine.t(text?.i18nKey ?? [], text?.additionalOptions);

  exists({key, options}: {key: TranslationKey; options?: TranslationValues}) {
    return this.i18nEngine.exists(key, options);
  }
}

export const i18nService = new I18nService();
