import {Product} from '@/constants/edition';
import {NagAlertTypes} from '@/constants/presentation';
import {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure, showNagAlert} from '@/navigation';
import {haptics} from '@/platform/haptics';
import type {QuestionGroupType} from '@/services/records';
import {
  selectAccessToken,
  selectMultiLinePrizeProperties,
  selectPickEmPrizeData,
  selectPickEmSelections,
  selectPickEmSportDataSelections,
  store,
  type RootState,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addChoiceMultipliers, addSelection, clearChoiceMultipliers, removeSelection} from '@/store/pickEm';
import {runAfterPaint, isDefined} from '@/utils';

import {getTapAction, type PickState, type TapAction} from './selectionRules';

const {MULTI_LINE, ONBOARDING, WHEELS} = NAVIGATION_SCREENS;

/** Screens that introduce a game to signed-out players. */
const introScreens = {
  wheels: WHEELS.FTUE_MODAL,
  multiLine: Product.select<typeof MULTI_LINE.RULES | typeof ONBOARDING.WELCOME_MODAL>({
    default: MULTI_LINE.RULES,
    sports_tessel: ONBOARDING.WELCOME_MODAL,
  }),
};

function getPickState(state: RootState, scope: ContestScope): PickState {
  const {prizeType, maxLegs} = selectMultiLinePrizeProperties(scope)(state);
  return {
    picks: selectPickEmSelections(scope)(state) ?? {},
    slotHolders: selectPickEmSportDataSelections(scope)(state),
    maxLegs,
    exceedsMaxMultiplier: Boolean(selectPickEmPrizeData(scope)(state)?.[prizeType]?.exceededMaxMultiplier),
  };
}

function showReplacedPicksBanner(
  {replacesPromoPick, replacedPickCount}: Extract<TapAction, {kind: 'add'}>,
  isWheels: boolean,
) {
  if (replacesPromoPick) {
    showNagAlert({type: NagAlertTypes.INFO, i18nKey: 'pickSelection.promoSwapped'});
    return;
  }
  showNagAlert({
    type: NagAlertTypes.INFO,
    i18nKey: isWheels ? 'pickSelection.questionSwappedWheels' : 'pickSelection.questionSwapped',
    additionalOptions: {count: replacedPickCount},
  });
}

/**
 * Returns a function that adds, changes, or removes the pick on a question. Reads the picks on each tap instead of
 * subscribing to them, to prevent re-renders.
 */
export function useMakePickEmSelection({
  contestId,
  contestRenderType,
  questionId,
  sportdataKeys,
  selectionData,
}: ContestScope & {
  questionId: string;
  /** The pick's slots, as returned by `getPickSlots`. */
  sportdataKeys: string[];
  /** The question's group without its other questions. */
  selectionData: QuestionGroupType;
}) {
  const scope = {contestId, contestRenderType};

  const selectChoice = ({choiceId, multiplier}: {choiceId: string; multiplier?: number}) => {
    const isWheels = contestRenderType === ContestRenderTypes.wheels;
    const state = store.getState();
    if (!selectAccessToken(state)) {
      openModalV2({screen: introScreens[isWheels ? 'wheels' : 'multiLine'], inputs: {contestId}});
      return;
    }

    const pickState = getPickState(state, scope);
    const action = getTapAction(pickState, {questionId, choiceId, slots: sportdataKeys});
    if (action.kind === 'reject') {
      showFailure(null, {i18nKey: `pickSelection.errors.${action.reason}`, autoDismiss: true});
      return;
    }

    const clearMultiplier = (pickedChoiceId?: string) => {
      if (pickedChoiceId) store.dispatch(clearChoiceMultipliers({...scope, choiceId: pickedChoiceId}));
    };
    if (action.kind === 'remove') {
      haptics.play('impactLight');
      store.dispatch(removeSelection({...scope, questionId, sportdataKeys}));
      clearMultiplier(choiceId);
      return;
    }

    haptics.play('impactMedium');
    for (const holder of action.replacedHolders) {
      store.dispatch(removeSelection({...scope, questionId: holder, sportdataKeys}));
      clearMultiplier(pickState.picks[holder]);
    }
    store.dispatch(addSelection({...scope, questionId, choiceId, sportdataKeys, selectionData}));
    clearMultiplier(action.replacedChoiceId);
    if (isDefined(multiplier)) {
      store.dispatch(addChoiceMultipliers({...scope, multipliers: {[choiceId]: multiplier}}));
    }
    if (action.replacedPickCount) runAfterPaint(() => showReplacedPicksBanner(action, isWheels));
  };

  return {selectChoice};
}
