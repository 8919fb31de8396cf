import {productId, Products} from '@/constants/edition';
import {axios} from '@/platform/http';
import {storageService} from '@/platform/storage';
import {retryOnNetworkError} from '@/utils/retryOnNetworkError';
import {dropNulls} from '@/utils/responses';
import type {I18NType} from '@/utils/texts';
import {formats, fallbackValues} from './formats';
import unpublishedTexts from './locales/unpublished.json';
import {TranslationEngine} from './translationEngine';
import type {TranslationKey, TranslationTable, TranslationValues} from './translationEngine';

const LAST_KNOWN_VERSION = 'localization_lastKnownVersion';

/** Players wait for the texts at start-up, and there are others to fall back on. */
const DOWNLOAD_TIMEOUT = 10_000;

type Address = {baseURL?: string; version?: string | null; filename: string};

/** A hotspot's sign-in page answers too: what is no record of texts would turn every text into its key. */
function isTextTable(reply: unknown): reply is TranslationTable {
  return typeof reply === 'object' && !Array.isArray(reply) && Object.keys(reply ?? {}).length > 0;
}

/** Owns the texts that the client shows: which table is in use, and how a text is found in it. */
class I18nService {
  readonly api = axios.create({timeout: DOWNLOAD_TIMEOUT});
  /** A downloaded table lacks the texts that are newer than itself. */
  readonly i18nEngine = new TranslationEngine(formats, unpublishedTexts, fallbackValues);
  readonly storage = storageService;
  hasBeenInitialized = false;
  resourceBundle: TranslationTable = {};
  private waiting: (() => void)[] = [];
  private loads = 0;
  private loadInUse = 0;
  /** Where the texts in use came from; the built-in ones came from nowhere. */
  private addressInUse: string | undefined;

  _getRemoteLocalizationURL({baseURL, version, filename}: Address) {
    return `${baseURL}/${version}/en/${filename}`;
  }

  /**
   * Takes the configured version of the texts into use, else the one downloaded last time, else what is in use
   * already, at first the built-in texts. Never fails.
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
    this.loads += 1;
    const load = this.loads;
    const configured = {baseURL: i18nUrl, version: i18nVersion, filename};
    if (!useLocal && this._getRemoteLocalizationURL(configured) === this.addressInUse) {
      this.loadInUse = load;
      return;
    }
    const downloaded = useLocal ? undefined : await this.downloadTexts(configured);
    if (this.hasBeenInitialized && !downloaded && !useLocal) return;
    // A slow download may end after one that was asked for later.
    if (load < this.loadInUse) return;
    this.loadInUse = load;
    this.addressInUse = downloaded?.address;
    this.resourceBundle = downloaded?.texts ?? local.en;

    this.i18nEngine.mergeTranslations(this.resourceBundle);
    this.hasBeenInitialized = true;
    this.waiting.splice(0).forEach(action => action());
  }

  /** For what draws a page: at once, unless the client is still starting and has no texts yet. */
  runWhenInitialized(action: () => void) {
    if (this.hasBeenInitialized) action();
    else this.waiting.push(action);
  }

  /** The text of a key, or of the first of several that has one: the edition's own words before everyone's. */
  t = (key: TranslationKey, valuesOrMissing?: TranslationValues | string) => {
    const keys = typeof key === 'string' ? [key] : key;
    const own = productId === Products.zarn_dfs ? [] : keys.map(each => `${productId}.${each}`);
    return typeof valuesOrMissing === 'string'
      ? this.i18nEngine.t([...own, ...keys], {}, valuesOrMissing)
      : this.i18nEngine.t([...own, ...keys], valuesOrMissing);
  };

  /** The text that a server or a component names: the same words in every edition. */
  tSSR = (text?: Partial<I18NType> | null) => this.i18nEngine.t(text?.i18nKey ?? [], text?.additionalOptions);

  exists({key, options}: {key: TranslationKey; options?: TranslationValues}) {
    return this.i18nEngine.exists(key, options);
  }

  private async downloadTexts(configured: Address) {
    const downloaded = await this.download(configured);
    if (!downloaded) {
      const version = await this.storage.getItem({key: LAST_KNOWN_VERSION});
      // Asking once more for what has just failed would only keep the player waiting.
      return version === String(configured.version) ? undefined : this.download({...configured, version});
    }
    // Nobody has to wait for it.
    void this.storage.setItem({key: LAST_KNOWN_VERSION, value: String(configured.version)});
    return downloaded;
  }

  private async download(from: Address) {
    if (!from.baseURL || !from.version) return undefined;
    try {
      const address = this._getRemoteLocalizationURL(from);
      const {data} = await retryOnNetworkError(() => this.api.get<unknown>(address));
      const texts = dropNulls(data);
      return isTextTable(texts) ? {address, texts} : undefined;
    } catch {
      return undefined;
    }
  }
}

export const i18nService = new I18nService();
