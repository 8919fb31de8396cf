import {selectSquadActiveStatisticProperties, selectSquadSelections, useReduxSelector} from '@/store';

import {checkSquadRequirements} from './squadRules';

/** Tells whether the picks of a contest make a squad yet, and what they still lack. */
export const useSquadSelectionQualifiers = ({contestId}: {contestId: string}) =>
  useReduxSelector(state =>
    checkSquadRequirements(
      selectSquadSelections({contestId})(state),
      selectSquadActiveStatisticProperties({contestId})(state),
    ),
  );
