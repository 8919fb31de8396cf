/*
 * Checks the player's picks against the backend. A check takes a snapshot of the picks, requests
 * the status of their questions and then their choices, and compares the answers with the store as
 * it is by then. Each pick that hasn't changed meanwhile is either removed or has its multiplier
 * updated. Removed picks are reported at once if the picks are on screen, otherwise they are saved
 * in the store for later.
 */
import {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {ContestViews} from '@/constants/services';
import {navigation} from '@/platform/navigation';
import {removePick} from '@/screens/shared/review/removePick';
import {showDroppedPicks} from '@/screens/shared/review/showDroppedPicks';
import {useContestService} from '@/services';
import type {QuestionGroupType} from '@/services/records';
import {
  selectContestData,
  selectIsEntryPaymentPending,
  selectIsViewingPickEm,
  selectPickEmChoiceMultipliers,
  selectPickEmSelections,
  selectPickEmSelectionsData,
  store,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addChoiceMultipliers, addDroppedPicks} from '@/store/pickEm';
import {isDefined, useOperation, useRequestOrder} from '@/utils';

import {canBePicked} from './canBePicked';

const {MULTI_LINE, WHEELS} = NAVIGATION_SCREENS;

/**
 * Reads the store at the moment of the call without subscribing, so `isPicked` sees current picks
 * even from an old render, and changed picks don't re-render the hook's component.
 */
const getPicks = (scope: ContestScope) => selectPickEmSelections(scope)(store.getState()) ?? {};

/** Removes picks that can no longer be submitted and updates the multipliers of the others. */
export function useValidatePickEmSelections({contestId, contestRenderType}: ContestScope) {
  const contestService = useContestService();
  const scope = {contestId, contestRenderType};
  const isPicked = (questionId: string) => questionId in getPicks(scope);
  const startRequest = useRequestOrder();

  const operation = useOperation({
    validateSelections: async () => {
      // Both requests and the loop below use this snapshot, so the answers always belong to the
      // picks being judged.
      const checkedPicks = getPicks(scope);
      const questionIds = Object.keys(checkedPicks);
      if (!questionIds.length) return {hasDropped: false};

      const request = startRequest();
      const {questions = []} = await contestService.getQuestions({
        contestId,
        questionIds,
        view: ContestViews.statusOnly,
      });
      const {choices = []} = await contestService.getChoices({
        contestId,
        choiceIds: Object.values(checkedPicks),
        view: ContestViews.multiLine,
      });
      // `hasDropped: false` here means only that this check removed nothing. The picks may still
      // be unavailable.
      if (!request.accept()) return {hasDropped: false};

      // Read after the requests, because picks, multipliers and the payment state can change while
      // they run.
      const state = store.getState();
      const currentPicks = getPicks(scope);
      const groups = selectPickEmSelectionsData(scope)(state);
      const previousMultipliers = selectPickEmChoiceMultipliers(scope)(state);
      const probabilityLimits = selectContestData(scope)(state)?.wheelsConfig;
      const isPaying = selectIsEntryPaymentPending(scope)(state);
      const droppedPlayers: DroppedPlayers = [];
      for (const [questionId, choiceId] of Object.entries(checkedPicks)) {
        // The player has changed this pick since the request. The next check includes the new one.
        if (currentPicks[questionId] !== choiceId) continue;

        const question = questions.find(({_id}) => _id === questionId);
        const choice = choices.find(({_id}) => _id === choiceId);
        const {status = QuestionStatus.available} = question ?? {};
        // A choice missing from the response counts as offered, so a missing answer alone never
        // makes a pick unavailable.
        const isChoiceOffered = !choice || canBePicked(choice, contestRenderType, probabilityLimits);
        const isUnavailable = status !== QuestionStatus.available || !isChoiceOffered;
        // During a payment, the picks are part of the submitted entry.
        const canBeRemoved = question !== undefined && !isPaying;
        if (isUnavailable && canBeRemoved) {
          // `groups` was read before the loop, so the title can still be found whatever
          // `removePick` changes in the store. It is undefined if the store has no data for the
          // question.
          droppedPlayers.push(groups?.[questionId]?.title);
          removePick(scope, questionId);
          continue;
        }

        const multiplier = choice?.choiceData?.multiplier;
        const hasNewMultiplier = isDefined(multiplier) && multiplier !== previousMultipliers?.[choiceId];
        // An unavailable pick that can't be removed also gets here. Its multiplier is still
        // updated if only the question has closed, but not if the choice itself is no longer
        // offered.
        if (isChoiceOffered && hasNewMultiplier) {
          store.dispatch(addChoiceMultipliers({...scope, multipliers: {[choiceId]: multiplier}}));
        }
      }

      if (!droppedPlayers.length) return {hasDropped: false};
      reportDroppedPicks(scope, droppedPlayers);
      return {hasDropped: true};
    },
  });

  const {validateSelections} = operation;
  return {
    validateSelections,
    isPicked,
    // Ignores changes in other contests and to questions without a pick. A relevant change starts
    // a check of all picks, not just the changed one.
    checkQuestionsAgainstSSE: async (changed: {contestId: string; questionId: string}) => {
      if (changed.contestId === contestId && isPicked(changed.questionId)) await validateSelections();
    },
    get loading() {
      return operation.isLoading;
    },
  };
}

/**
 * Holds one entry per removed pick, so a title appears twice if two picks belong to groups with
 * the same title.
 */
type DroppedPlayers = (QuestionGroupType['title'] | undefined)[];

/** Tells the player which picks were removed, either immediately or when they return to their picks. */
function reportDroppedPicks(scope: ContestScope, players: DroppedPlayers) {
  if (arePicksInView(scope)) showDroppedPicks('pickSelection', players);
  else store.dispatch(addDroppedPicks({...scope, players}));
}

function arePicksInView({contestRenderType}: ContestScope) {
  // Wheel contests have their own selection and review screens. For the others, the store tells
  // whether the selection is in view, and navigation is asked only about the review screen.
  if (contestRenderType === ContestRenderTypes.wheels) {
    return navigation.isOnTop(WHEELS.MULTI_LINE_PICK_SELECTION) || navigation.isOnTop(WHEELS.REVIEW_ENTRY);
  }
  return selectIsViewingPickEm()(store.getState()) || navigation.isOnTop(MULTI_LINE.REVIEW_ENTRY);
}
