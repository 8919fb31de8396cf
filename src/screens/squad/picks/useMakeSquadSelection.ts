import {Keyboard} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure} from '@/navigation';
import {haptics} from '@/platform/haptics';
import type {SquadQuestion} from '@/services/records';
import {selectAccessToken, selectSquadActiveStatisticProperties, selectSquadSelections, store} from '@/store';
import {addSelection, removeSelection} from '@/store/squad';

/**
 * Drafts a player or lets them go. It reads the squad at the tap and not while drawing, so that a pick draws only the
 * rows that look different for it.
 */
export function useMakeSquadSelection({contestId, question}: {contestId: string; question: SquadQuestion}) {
  const {_id: questionId} = question;

  const selectChoice = () => {
    const state = store.getState();
    if (!selectAccessToken(state)) {
      openModalV2({screen: NAVIGATION_SCREENS.SQUAD.SQUAD_HTP, inputs: {contestId}});
      return;
    }

    const picks = selectSquadSelections({contestId})(state) ?? {};
    if (questionId in picks) {
      haptics.play('impactLight');
      store.dispatch(removeSelection({contestId, questionId}));
    } else if (
      Object.keys(picks).length >= selectSquadActiveStatisticProperties({contestId})(state).maxLegs
    ) {
      showFailure(null, {i18nKey: 'pickSelection.errors.maxLegs', autoDismiss: true});
    } else {
      store.dispatch(addSelection({contestId, question}));
      // It has found whom it was for, and the squad comes where the keyboard is.
      Keyboard.dismiss();
      haptics.play('impactMedium');
    }
  };

  return {selectChoice};
}
