/*
 * Turns a tap on a choice into changes to the stored entry. A tap goes through fixed stages:
 * signed-out players get an intro screen, a tap on the current choice removes it, the limits may
 * turn the tap down, and only then are conflicting picks removed and the new one stored. The
 * decisions come from the pure functions in `selectionRules`, while this code reads the state and
 * performs the dispatches. A banner follows if other picks had to make way.
 */
import {Product} from '@/constants/edition';
import {NagAlertTypes} from '@/constants/presentation';
import {ContestRenderTypes, SportdataSelections} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure, showNagAlert} from '@/navigation';
import {haptics} from '@/platform/haptics';
import {removePick} from '@/screens/shared/review/removePick';
import type {QuestionGroupType} from '@/services/records';
import {
  selectAccessToken,
  selectMultiLinePrizeProperties,
  selectPickEmPrizeData,
  selectPickEmSelections,
  selectPickEmSportDataSelections,
  store,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addChoiceMultipliers, addSelection, clearChoiceMultipliers, removeSelection} from '@/store/pickEm';
import {runAfterPaint, isDefined} from '@/utils';

import {getRejectionReason, getReplacedQuestionIds} from './selectionRules';

const {promoQuestion: PROMO_SLOT} = SportdataSelections;
const {MULTI_LINE, ONBOARDING, WHEELS} = NAVIGATION_SCREENS;

/** Screens that introduce a game to signed-out players. */
const introScreens = {
  wheels: WHEELS.FTUE_MODAL,
  multiLine: Product.select<typeof MULTI_LINE.RULES | typeof ONBOARDING.WELCOME_MODAL>({
    default: MULTI_LINE.RULES,
    sports_tessel: ONBOARDING.WELCOME_MODAL,
  }),
};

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
  const isWheels = contestRenderType === ContestRenderTypes.wheels;

  const selectChoice = ({choiceId, multiplier}: {choiceId: string; multiplier?: number}) => {
    // One snapshot serves the whole tap. It doesn't change with the dispatches below, so later
    // steps still see the entry as it was before the tap.
    const state = store.getState();
    if (!selectAccessToken(state)) {
      openModalV2({screen: introScreens[isWheels ? 'wheels' : 'multiLine'], inputs: {contestId}});
      return;
    }

    const picks = selectPickEmSelections(scope)(state) ?? {};
    const previousChoiceId = picks[questionId];
    // This has to come before the limit checks, so that a pick can still be removed when the entry
    // is full or exceeds the maximum multiplier.
    if (choiceId === previousChoiceId) {
      haptics.play('impactLight');
      store.dispatch(removeSelection({...scope, questionId, sportdataKeys}));
      // Multipliers are stored by choice ID, apart from the picks, and are cleared with an action
      // of their own.
      store.dispatch(clearChoiceMultipliers({...scope, choiceId}));
      return;
    }

    const {prizeType, maxLegs} = selectMultiLinePrizeProperties(scope)(state);
    const prize = selectPickEmPrizeData(scope)(state)?.[prizeType];
    // Without loaded prices for this prize type, the entry counts as not exceeding the maximum.
    const exceedsMaxMultiplier = Boolean(prize?.exceededMaxMultiplier);
    const rejectionReason = getRejectionReason({questionId, picks, maxLegs, exceedsMaxMultiplier});
    if (rejectionReason) {
      showFailure(null, {i18nKey: `pickSelection.errors.${rejectionReason}`, autoDismiss: true});
      return;
    }

    haptics.play('impactMedium');
    const slotHolders = selectPickEmSportDataSelections(scope)(state);
    const replacedQuestionIds = getReplacedQuestionIds({questionId, slots: sportdataKeys, slotHolders});
    // Conflicting picks are removed first, so their slots are free when `addSelection` claims them
    // for the new pick.
    for (const replacedId of replacedQuestionIds) removePick(scope, replacedId);
    store.dispatch(addSelection({...scope, questionId, choiceId, sportdataKeys, selectionData}));
    // When the player switches from `over` to `under`, the multiplier of `over` would otherwise
    // stay in the entry under its own choice ID.
    if (previousChoiceId) store.dispatch(clearChoiceMultipliers({...scope, choiceId: previousChoiceId}));
    if (isDefined(multiplier)) {
      store.dispatch(addChoiceMultipliers({...scope, multipliers: {[choiceId]: multiplier}}));
    }

    if (!replacedQuestionIds.length) return;
    const takesPromoSlot = sportdataKeys.includes(PROMO_SLOT);
    // `slotHolders` predates the removals, so it still names the old promo pick. With the slots
    // `g:p` held by `a` and `promoQuestion` held by `b`, the replaced IDs are `a` and `b`, and `b`
    // matches the promo slot. An applied reward never matches, because `getReplacedQuestionIds`
    // leaves it out.
    const replacesPromo = takesPromoSlot && replacedQuestionIds.some(id => id === slotHolders[PROMO_SLOT]);
    runAfterPaint(() =>
      showReplacedPicksBanner({count: replacedQuestionIds.length, replacesPromo, isWheels}),
    );
  };

  return {selectChoice};
}

function showReplacedPicksBanner({
  count,
  replacesPromo,
  isWheels,
}: {
  count: number;
  replacesPromo: boolean;
  isWheels: boolean;
}) {
  // The promo message wins even if a pick on the same player was replaced too, and it carries no
  // count.
  if (replacesPromo) {
    showNagAlert({type: NagAlertTypes.INFO, i18nKey: 'pickSelection.promoSwapped'});
    return;
  }
  showNagAlert({
    type: NagAlertTypes.INFO,
    i18nKey: isWheels ? 'pickSelection.questionSwappedWheels' : 'pickSelection.questionSwapped',
    additionalOptions: {count},
  });
}
