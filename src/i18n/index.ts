import texts from './locales/en-US.json';
import {i18nService} from './i18nService';
import type {TranslationTable} from './translationTable';

export {i18nService};
export type {TranslationKey, TranslationValues} from './translationEngine';
export type {TranslationTable} from './translationTable';

/** Bundled translations, for when the app can't download any. */
export const localResourceBundle: TranslationTable = texts;

export const {t, tSSR} = i18nService;
