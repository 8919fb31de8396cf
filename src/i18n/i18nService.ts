import {productId, Products} from '@/constants/edition';
import {axios} from '@/platform/http';
import {storageService} from '@/platform/storage';
import type {I18NType} from '@/utils/texts';
import {createRequestOrder} from '@/utils/useRequestOrder';
import {downloadTranslations, type LoadedTranslations, type TranslationFile} from './downloadTranslations';
import {formats, fallbackValues} from './formats';
import unpublishedTranslations from './locales/unpublished.json';
import {TranslationEngine} from './translationEngine';
import type {TranslationKey, TranslationValues} from './translationEngine';
import type {TranslationTable} from './translationTable';

/** Timeout in milliseconds. Short, because players wait for this download at startup. */
const DOWNLOAD_TIMEOUT = 10_000;

class I18nService {
  readonly api = axios.create({timeout: DOWNLOAD_TIMEOUT});
  /** Starts with unpublished translations, because downloads may not include them yet. */
  readonly i18nEngine = new TranslationEngine(formats, unpublishedTranslations, fallbackValues);
  readonly storage = storageService;
  hasBeenInitialized = false;
  resourceBundle: TranslationTable = {};
  private pendingActions: (() => void)[] = [];
  private startLoad = createRequestOrder();
  /** Undefined for the bundled translations. */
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
    const load = this.startLoad();
    const configuredFile = {baseURL: i18nUrl, version: i18nVersion, filename};
    const isAlreadyActive = !useLocal && this._getRemoteLocalizationURL(configuredFile) === this.activeUrl;
    if (isAlreadyActive) {
      // Ignore responses to earlier requests.
      load.accept();
      return;
    }

    const downloaded = useLocal ? undefined : await downloadTranslations(configuredFile, this);
    const hasDownloadFailed = !useLocal && !downloaded;
    const keepsCurrentTranslations = hasDownloadFailed && this.hasBeenInitialized;
    if (keepsCurrentTranslations) return;
    const isNewestLoad = load.accept();
    if (isNewestLoad) this.activateTranslations(downloaded ?? {translations: local.en});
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

export const i18nService = new I18nService();
