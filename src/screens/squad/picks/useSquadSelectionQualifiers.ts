import {selectSquadActiveStatisticProperties, selectSquadSelections, useReduxSelector} from '@/store';

import {qualifySquad} from './squadRules';

/** Tells whether the picks of a contest make a squad yet, and what they still lack. */
export const useSquadSelectionQualifiers = ({contestId}: {contestId: string}) =>
  useReduxSelector(state =>
    qualifySquad(
      selectSquadSelections({contestId})(state),
      selectSquadActiveStatisticProperties({contestId})(state),
    ),
  );
