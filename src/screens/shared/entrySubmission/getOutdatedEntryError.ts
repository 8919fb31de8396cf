import {deepEqual} from 'fast-equals';

import {ErrorCodesEnum} from '@/constants/errorCodes';
import {NetworkingError, type OperationError} from '@/utils';

import type {EntryDraft} from './entryPurchase';

type Offer = Pick<EntryDraft, 'selections' | 'prizesPerGroup' | 'thresholds'>;

const {ODDS_MOVED, QUESTION_LOCKED, SELECTIONS_THRESHOLDS_CHANGED} = ErrorCodesEnum;

/**
 * Why the server would refuse what was pressed for, as far as the screen knows by now: proving one's identity on the
 * way takes longer than prices stand still. A screen that shows no prices has no say in them.
 */
export function getOutdatedEntryError(pressed: Offer, shown: Offer): OperationError | undefined {
  const refuse = (errorCode: string) => new NetworkingError({name: 'Outdated Entry', errorCode});
  if (!deepEqual(pressed.selections, shown.selections)) return refuse(QUESTION_LOCKED);
  if (shown.thresholds && !deepEqual(pressed.thresholds, shown.thresholds)) {
    return refuse(SELECTIONS_THRESHOLDS_CHANGED);
  }
  return shown.prizesPerGroup && !deepEqual(pressed.prizesPerGroup, shown.prizesPerGroup)
    ? refuse(ODDS_MOVED)
    : undefined;
}
