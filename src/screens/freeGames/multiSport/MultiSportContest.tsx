/*
 * Runs a contest as a series of pages, one per question and a summary at the end, and submits the
 * answers as a new entry or an edit. `MultiSportContest` loads the contest and tells the leave
 * guard about unsaved or sending picks, while `Questions` holds the answers and the opened page.
 * Changes are merged over the submitted picks, the merged answers give the steps, and the steps
 * decide which question opens next and when the player can continue. The question at index `i` is
 * page `i`, so the order of `questions` must match the order of the pages.
 */
import {deepEqual} from 'fast-equals';
import {useState} from 'react';
import {Keyboard, View} from 'react-native';

import {PageSwitcher, PrimaryButton, RowErrorBoundary, SlidingView, Text} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {ContestRenderTypes} from '@/constants/schema';
import {t} from '@/i18n';
import type {NavigationOptions, ScreenProps} from '@/platform/navigation/types';
import {doubleTapTime, slowDoubleTapTime, useHasJustChanged} from '@/platform/touchable/useHasJustChanged';
import {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
import type {MultiSportAnswer, MultiSportQuestion as Question, PickEmContestType} from '@/services/records';

import {createHowToPlayOptions, FreeContestPage} from '../FreeContestPage';
import {styles as sharedStyles} from '../freeGames.styles';
import {getAnswersByQuestion} from '../getAnswersByQuestion';
import {useExistingFreeEntry} from '../useExistingFreeEntry';
import {useFreeContest, type FreeContestInputs} from '../useFreeContest';
import {useGetPickEmContest} from '../useGetPickEmContest';
import {useSubmitFreePicks} from '../useSubmitFreePicks';
import {useSubmitFTPEntry} from '../useSubmitFTPEntry';
import {styles} from './multiSport.styles';
import {MultiSportQuestion} from './MultiSportQuestion';
import {MultiSportSummary} from './MultiSportSummary';
import {Stepper} from './Stepper';
import {
  applyAnswerChanges,
  findFirstUnansweredStep,
  getPageIndex,
  getSteps,
  type AnswerChanges,
  type OpenedPage,
} from './steps';
import {useLeaveGuard} from './useLeaveGuard';

/** Free contest with questions about several sports. */
export function MultiSportContest(inputs: ScreenProps & FreeContestInputs) {
  // Kept above `Questions` because the leave guard needs it. It's never set back to false here, so
  // changing an answer and then restoring it still counts as a change.
  const [hasChanges, setHasChanges] = useState(false);
  const {fetchMultiSportContest, error} = useGetPickEmContest(inputs);
  const freeContest = useFreeContest(fetchMultiSportContest, inputs);
  const submitOperation = useSubmitFTPEntry();
  // Changes stop counting as unsaved once the contest is closed. A running submission takes
  // precedence over this value in the call below.
  const unsavedStatus = hasChanges && !freeContest.isClosed ? 'unsaved' : undefined;
  useLeaveGuard({
    instanceId: inputs.instanceId,
    picksStatus: submitOperation.isLoading ? 'sending' : unsavedStatus,
  });
  return (
    <FreeContestPage {...freeContest} error={error} isSubmitting={submitOperation.isLoading}>
      {freeContest.contest && (
        <Questions
          contest={freeContest.contest}
          submitOperation={submitOperation}
          onAnswerChange={() => setHasChanges(true)}
        />
      )}
    </FreeContestPage>
  );
}

const getHowToPlayOptions = createHowToPlayOptions(
  ContentTypes.MULTI_SPORT_HOW_TO_PLAY,
  ContestRenderTypes.multiSport,
);

// The shared options are spread first so that the values after them win. `topBar` is merged
// separately, because replacing it whole would drop the other settings of the shared top bar.
MultiSportContest.options = (inputs: FreeContestInputs): NavigationOptions => {
  const options = getHowToPlayOptions(inputs);
  return {
    ...options,
    // `useLeaveGuard` handles back navigation so that it can ask for confirmation first.
    dismissible: false,
    topBar: {...options.topBar, backButton: {id: 'multiSportBack', popOnPress: false}},
  };
};

/**
 * Accepts each question without a `game` key, whatever its `type`. A type that has no input
 * therefore still gets a page, where `MultiSportQuestion` shows a notice.
 */
const isMultiSportQuestion = (question: PickEmContestType['questions'][number]): question is Question =>
  !('game' in question);

type QuestionsProps = {
  contest: PickEmContestType;
  submitOperation: ReturnType<typeof useSubmitFTPEntry>;
  onAnswerChange: () => void;
};

function Questions({contest, submitOperation, onAnswerChange}: QuestionsProps) {
  const {_id: contestId, scheduled} = contest;
  const questions = contest.questions.filter(isMultiSportQuestion);
  const {entry, initialEntry} = useExistingFreeEntry(contestId);
  const submittedPicks = initialEntry?.multiSportSelections;
  // An empty list of submitted picks also counts as editing, because an empty array is truthy.
  const isEditing = Boolean(submittedPicks);

  // Holds only the answers changed on this screen. `changeAnswer` stores `null` for a removed
  // answer, which keeps it distinct from a question that wasn't touched.
  const [answerChanges, setAnswerChanges] = useState<AnswerChanges>({});
  const answers = applyAnswerChanges(getAnswersByQuestion(submittedPicks), answerChanges);
  const steps = getSteps(questions, answers);

  // The summary follows the last question. With 5 questions, pages 0–4 are questions and page 5 is
  // the summary, for which `createPage` finds no question and leaves `questionId` undefined.
  const summaryIndex = questions.length;
  const createPage = (index: number): OpenedPage => ({index, questionId: questions[index]?._id});
  // A player with submitted picks starts on the summary, others on the first question. The
  // initializer runs only on mount, so a later change of `isEditing` doesn't move the player to
  // another page.
  const [openedPage, setOpenedPage] = useState(() => createPage(isEditing ? summaryIndex : 0));
  // Recalculated on each render from the opened page and the current questions. Use this value,
  // not `openedPage.index`, to tell which page is shown.
  const pageIndex = getPageIndex(openedPage, questions);
  const isSummary = pageIndex === summaryIndex;

  /** Prevents a double tap from selecting an answer or submitting the picks on the new page. */
  const ignoresTaps = useHasJustChanged(pageIndex, isSummary ? slowDoubleTapTime : doubleTapTime);

  const isTyping = useKeyboardHeight() > 0;
  const isComplete = steps.every(({completed}) => completed);
  // The button to the summary waits until the keyboard is closed, even if the typed number already
  // completes the answers.
  const canContinue = isComplete && !isSummary && !isTyping;

  const openPage = (index: number) => {
    // On iOS and Android, the keyboard stays open when the focused text field is hidden.
    Keyboard.dismiss();
    setOpenedPage(createPage(index));
  };
  // A negative index means that no step was found, so the page stays and the continue button leads
  // to the summary. `steps` belongs to the current render, so an answer that `changeAnswer` has
  // just set isn't in it yet.
  const openNextUnansweredQuestion = (currentIndex: number) => {
    const nextIndex = findFirstUnansweredStep(steps, currentIndex);
    if (nextIndex >= 0) openPage(nextIndex);
  };
  const changeAnswer = (questionId: string, newAnswer: MultiSportAnswer, index: number) => {
    const isRemoved = !newAnswer.choiceId && !newAnswer.choiceValue;
    // The comparison is deep because callers pass a new object each time, and `!==` would report a
    // change even when the same choice is tapped again. A removed answer is compared as
    // `undefined`, so clearing a question without an answer isn't a change.
    const hasChanged = !deepEqual(isRemoved ? undefined : newAnswer, answers[questionId]);
    if (hasChanged) onAnswerChange();
    setAnswerChanges(changes => ({...changes, [questionId]: isRemoved ? null : newAnswer}));
    // Only a choice moves on at once. A typed number arrives here on every keystroke, so moving on
    // now would leave the field after the first digit of "25"; the field's `onBlur` does it
    // instead.
    if (newAnswer.choiceId) openNextUnansweredQuestion(index);
  };

  const {submitEntry, editMultiSportEntry, isLoading} = submitOperation;
  const submitPicks = useSubmitFreePicks();
  const submit = () => {
    // Editing needs both the entry and earlier multi-sport picks. `answers` is the merged result,
    // so an edit isn't limited to the answers changed on this screen.
    if (entry && submittedPicks) {
      return submitPicks(
        () => editMultiSportEntry({entry, selections: answers}),
        'multiSport.entryEditSuccess',
      );
    }
    return submitPicks(() => submitEntry({contestId, selections: answers}), 'multiSport.entrySubmitSuccess');
  };

  return (
    <>
      <View style={isSummary && styles.collapsedStepper}>
        <SlidingView isShown={!isSummary} from="top" duration={250}>
          {isEditing && <Text style={sharedStyles.notice}>{t('gameScore.editing')}</Text>}
          <Stepper options={steps} activeIndex={pageIndex} lineHeight={4} onPress={openPage} />
        </SlidingView>
      </View>
      <View collapsable={false} pointerEvents={ignoresTaps ? 'box-only' : 'auto'} style={styles.page}>
        <PageSwitcher page={pageIndex}>
          {questions.map((question, index) => (
            <RowErrorBoundary key={question._id} row={question}>
              <MultiSportQuestion
                question={question}
                selections={answers[question._id]}
                setMultiSportAnswer={changeAnswer}
                onBlur={blurredIndex => {
                  // Ignore the blur event if the player opened another page.
                  if (blurredIndex === pageIndex) openNextUnansweredQuestion(blurredIndex);
                }}
                index={index}
              />
            </RowErrorBoundary>
          ))}
          <SlidingView key="summary" isShown from="right" duration={500} style={styles.page}>
            <MultiSportSummary
              options={steps}
              scheduled={scheduled}
              submitMultiSportEntry={() => void submit()}
              hideSummaryAndScroll={openPage}
              ignoresTaps={ignoresTaps}
              isSubmitting={isLoading}
              isEditing={isEditing}
            />
          </SlidingView>
        </PageSwitcher>
      </View>
      <View style={!canContinue && styles.collapsedContinueBar}>
        <SlidingView isShown={canContinue} from="bottom" duration={500} style={styles.continueBar}>
          <PrimaryButton text={{i18nKey: 'multiSport.continue'}} onPress={() => openPage(summaryIndex)} />
        </SlidingView>
      </View>
    </>
  );
}
