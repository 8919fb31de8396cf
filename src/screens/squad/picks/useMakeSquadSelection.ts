import {Keyboard} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure} from '@/navigation';
import {haptics} from '@/platform/haptics';
import type {SquadQuestion} from '@/services/records';
import {selectAccessToken, selectSquadActiveStatisticProperties, selectSquadSelections, store} from '@/store';
import {addSelection, removeSelection} from '@/store/squad';

/**
 * Adds an athlete to the squad, or removes them if they are already in it. Doesn't subscribe to the squad, to avoid
 * re-renders.
 */
export function useMakeSquadSelection({contestId, question}: {contestId: string; question: SquadQuestion}) {
  const selectChoice = () => {
    const state = store.getState();
    if (!selectAccessToken(state)) {
      openModalV2({screen: NAVIGATION_SCREENS.SQUAD.SQUAD_HTP, inputs: {contestId}});
      return;
    }

    const picks = selectSquadSelections({contestId})(state) ?? {};
    if (question._id in picks) {
      haptics.play('impactLight');
      store.dispatch(removeSelection({contestId, questionId: question._id}));
      return;
    }

    const {maxLegs} = selectSquadActiveStatisticProperties({contestId})(state);
    const isSquadFull = Object.keys(picks).length >= maxLegs;
    if (isSquadFull) {
      showFailure(null, {i18nKey: 'pickSelection.errors.maxLegs', autoDismiss: true});
      return;
    }

    store.dispatch(addSelection({contestId, question}));
    // Show the squad, which is hidden while the search keyboard is open.
    Keyboard.dismiss();
    haptics.play('impactMedium');
  };

  return {selectChoice};
}
