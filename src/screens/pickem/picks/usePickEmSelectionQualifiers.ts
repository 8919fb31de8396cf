import {useMemo} from 'react';

import {
  selectPickEmSelections,
  selectPickEmSelectionsData,
  selectMultiLinePrizeProperties,
  useReduxSelector,
} from '@/store';
import type {ContestScope} from '@/store/contests';

import {checkPickRequirements} from './checkPickRequirements';

/** Returns whether the player's picks can be submitted as an entry, and which requirements they meet. */
export function usePickEmSelectionQualifiers({contestId, contestRenderType}: ContestScope) {
  const scope = {contestId, contestRenderType};
  const picks = useReduxSelector(selectPickEmSelections(scope));
  const groups = useReduxSelector(selectPickEmSelectionsData(scope));
  const {minLegs, maxLegs} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  return useMemo(
    () => checkPickRequirements({picks, groups, minLegs, maxLegs}),
    [picks, groups, minLegs, maxLegs],
  );
}
