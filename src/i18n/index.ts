import texts from './locales/en-US.json';
import {i18nService} from './i18nService';
import type {TranslationTable} from './translationTable';

export {i18nService};
export type {TranslationKey, TranslationValues} from './translationEngine';
export type {TranslationTable} from './translationTable';

/** The bundled translations, which the app uses if it can't download any. */
export const localResourceBundle: TranslationTable = texts;

export const {t, tSSR} = i18nService;
