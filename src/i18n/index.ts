import texts from './locales/en-US.json';
import {i18nService} from './i18nService';
import type {TranslationTable} from './translationEngine';

export {i18nService};
export type {TranslationKey, TranslationTable, TranslationValues} from './translationEngine';

/** The bundled translations, which the app uses if it can't download any. */
export const localResourceBundle: TranslationTable = texts;

export const {t, tSSR} = i18nService;
