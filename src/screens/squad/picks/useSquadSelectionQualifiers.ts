import {selectSquadActiveStatisticProperties, selectSquadSelections, useReduxSelector} from '@/store';

import {checkSquadRequirements} from './squadRules';

/** Returns whether the current picks are a valid squad, and which requirements they meet. */
export const useSquadSelectionQualifiers = ({contestId}: {contestId: string}) =>
  useReduxSelector(state =>
    checkSquadRequirements(
      selectSquadSelections({contestId})(state),
      selectSquadActiveStatisticProperties({contestId})(state),
    ),
  );
