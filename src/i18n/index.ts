import texts from './locales/en-US.json';
import {i18nService} from './i18nService';
import type {TranslationTable} from './translationEngine';

export {i18nService};
export type {TranslationKey, TranslationTable, TranslationValues} from './translationEngine';

/** The translations that are bundled with the app. They're used if no others can be downloaded. */
export const localResourceBundle: TranslationTable = texts;

export const {t, tSSR} = i18nService;
