import {deepEqual} from 'fast-equals';

import {ErrorCodesEnum} from '@/constants/errorCodes';
import {NetworkingError, type OperationError} from '@/utils';

import type {EntryDraft} from './entryPurchase';

type Terms = Pick<EntryDraft, 'selections' | 'prizesPerGroup' | 'thresholds'>;

const {ODDS_MOVED, QUESTION_LOCKED, SELECTIONS_THRESHOLDS_CHANGED} = ErrorCodesEnum;

const createError = (errorCode: string) => new NetworkingError({name: 'Outdated Entry', errorCode});

/**
 * Returns an error if the picks, milestones, or odds have changed since the player submitted the entry. The server
 * would return the same error. Ignores milestones and odds that haven't loaded.
 */
export function getOutdatedEntryError(submitted: Terms, current: Terms): OperationError | undefined {
  if (!deepEqual(submitted.selections, current.selections)) return createError(QUESTION_LOCKED);
  if (current.thresholds && !deepEqual(submitted.thresholds, current.thresholds)) {
    return createError(SELECTIONS_THRESHOLDS_CHANGED);
  }
  if (current.prizesPerGroup && !deepEqual(submitted.prizesPerGroup, current.prizesPerGroup)) {
    return createError(ODDS_MOVED);
  }
  return undefined;
}
