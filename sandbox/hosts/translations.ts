/*
 * Serves the app's own English texts as version 1. The file is read on each request, so edited
 * texts appear without a restart.
 */
import {readFile} from 'node:fs/promises';
import {join} from 'node:path';

import {ApiError} from '../apiError';
import type {Routes} from '../routing';

const translationFile = join(__dirname, '../../src/i18n/locales/en-US.json');

export const translations: Routes = {
  'GET /texts/:version/en/en-US.json': async ({params}) => {
    if (params.version !== '1') throw new ApiError(404, 'core.404', 'No texts of that version');
    return JSON.parse(await readFile(translationFile, 'utf8'));
  },
};
