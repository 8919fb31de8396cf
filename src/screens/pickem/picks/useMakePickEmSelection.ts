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

import {decideTap, type Decision, type EntryBeingBuilt} from './selectionRules';

const {MULTI_LINE, ONBOARDING, WHEELS} = NAVIGATION_SCREENS;

/** What visitors see first. */
const introductions = {
  wheels: WHEELS.FTUE_MODAL,
  multiLine: Product.select<typeof MULTI_LINE.RULES | typeof ONBOARDING.WELCOME_MODAL>({
    default: MULTI_LINE.RULES,
    sports_tessel: ONBOARDING.WELCOME_MODAL,
  }),
};

function entryOf(state: RootState, scope: ContestScope): EntryBeingBuilt {
  const {prizeType, maxLegs} = selectMultiLinePrizeProperties(scope)(state);
  return {
    picks: selectPickEmSelections(scope)(state) ?? {},
    holders: selectPickEmSportDataSelections(scope)(state),
    maxLegs,
    exceedsMaxMultiplier: Boolean(selectPickEmPrizeData(scope)(state)?.[prizeType]?.exceededMaxMultiplier),
  };
}

function tellOfSwap(
  {swapsPromo, swappedPicks}: Extract<Decision, {kind: 'add'}>,
  {contestRenderType}: ContestScope,
) {
  if (swapsPromo) showNagAlert({type: NagAlertTypes.INFO, i18nKey: 'pickSelection.promoSwapped'});
  else if (swappedPicks) {
    const isWheels = contestRenderType === ContestRenderTypes.wheels;
    showNagAlert({
      type: NagAlertTypes.INFO,
      i18nKey: isWheels ? 'pickSelection.questionSwappedWheels' : 'pickSelection.questionSwapped',
      additionalOptions: {count: swappedPicks},
    });
  }
}

/**
 * Picks, changes and takes back the answer to one question. It reads the entry at the tap and not while drawing, so
 * that a pick draws only the rows that look different for it.
 */
export function useMakePickEmSelection({
  contestId,
  contestRenderType,
  questionId,
  sportdataKeys,
  selectionData,
}: ContestScope & {
  questionId: string;
  /** The slots that a pick on the question takes. */
  sportdataKeys: string[];
  /** The question's group, with this question only. */
  selectionData: QuestionGroupType;
}) {
  const scope = {contestId, contestRenderType};

  const selectChoice = ({choiceId, multiplier}: {choiceId: string; multiplier?: number}) => {
    const state = store.getState();
    if (!selectAccessToken(state)) {
      const isWheels = contestRenderType === ContestRenderTypes.wheels;
      openModalV2({screen: introductions[isWheels ? 'wheels' : 'multiLine'], inputs: {contestId}});
      return;
    }

    const entry = entryOf(state, scope);
    const decision = decideTap(entry, {questionId, choiceId, slots: sportdataKeys});
    const forget = (choice?: string) => {
      if (choice) store.dispatch(clearChoiceMultipliers({...scope, choiceId: choice}));
    };

    if (decision.kind === 'refuse') {
      showFailure(null, {i18nKey: `pickSelection.errors.${decision.reason}`, autoDismiss: true});
    } else if (decision.kind === 'remove') {
      haptics.play('impactLight');
      store.dispatch(removeSelection({...scope, questionId, sportdataKeys}));
      forget(choiceId);
    } else {
      haptics.play('impactMedium');
      for (const holder of decision.pushedOut) {
        store.dispatch(removeSelection({...scope, questionId: holder, sportdataKeys}));
        forget(entry.picks[holder]);
      }
      store.dispatch(addSelection({...scope, questionId, choiceId, sportdataKeys, selectionData}));
      forget(decision.replacedChoice);
      if (isDefined(multiplier))
        store.dispatch(addChoiceMultipliers({...scope, multipliers: {[choiceId]: multiplier}}));
      if (decision.swappedPicks) runAfterPaint(() => tellOfSwap(decision, scope));
    }
  };

  return {selectChoice};
}
