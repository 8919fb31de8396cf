import texts from './locales/en-US.json';
import {i18nService} from './i18nService';
import type {TranslationTable} from './translationEngine';

export {i18nService};
export type {TranslationKey, TranslationTable, TranslationValues} from './translationEngine';

/** The published texts that the client carries, for when no others can be had. */
export const localResourceBundle: TranslationTable = texts;

export const {t, tSSR} = i18nService;
