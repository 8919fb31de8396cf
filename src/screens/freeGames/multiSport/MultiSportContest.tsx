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
import {useExistingFreeEntry} from '../useExistingFreeEntry';
import {useFreeContest, type FreeContestInputs} from '../useFreeContest';
import {useGetPickEmContest} from '../useGetPickEmContest';
import {useSubmitFreePicks} from '../useSubmitFreePicks';
import {useSubmitFTPEntry} from '../useSubmitFTPEntry';
import {styles} from './multiSport.styles';
import {MultiSportQuestion} from './MultiSportQuestion';
import {MultiSportSummary} from './MultiSportSummary';
import {Stepper} from './Stepper';
import {applyAnswerChanges, findNextOpenStep, getSteps, type AnswerChanges} from './steps';
import {useLeaveGuard} from './useLeaveGuard';

/** A free contest of questions from many sports. */
export function MultiSportContest(inputs: ScreenProps & FreeContestInputs) {
  const [hasChanges, setHasChanges] = useState(false);
  const {fetchMultiSportContest, error} = useGetPickEmContest(inputs);
  const game = useFreeContest(fetchMultiSportContest, inputs);
  const entering = useSubmitFTPEntry();
  const unsaved = hasChanges && !game.isClosed ? 'unsaved' : undefined;
  useLeaveGuard({instanceId: inputs.instanceId, picksStatus: entering.isLoading ? 'underway' : unsaved});
  return (
    <FreeContestPage {...game} error={error} isSending={entering.isLoading}>
      {game.contest && (
        <Questions contest={game.contest} entering={entering} onChange={() => setHasChanges(true)} />
      )}
    </FreeContestPage>
  );
}

const explained = createHowToPlayOptions(ContentTypes.MULTI_SPORT_HOW_TO_PLAY, ContestRenderTypes.multiSport);

MultiSportContest.options = (inputs: FreeContestInputs): NavigationOptions => {
  const options = explained(inputs);
  return {
    ...options,
    dismissible: false,
    topBar: {...options.topBar, backButton: {id: 'multiSportBack', popOnPress: false}},
  };
};

const isAnswerable = (question: PickEmContestType['questions'][number]): question is Question =>
  !('game' in question);

type QuestionsProps = {
  contest: PickEmContestType;
  entering: ReturnType<typeof useSubmitFTPEntry>;
  onChange: () => void;
};

function Questions({contest, entering, onChange}: QuestionsProps) {
  const {_id: contestId, scheduled} = contest;
  const questions = contest.questions.filter(isAnswerable);
  const {entry, initialEntry} = useExistingFreeEntry(contestId);
  const earlier = initialEntry?.multiSportSelections;
  const isEditing = Boolean(earlier);

  const [changes, setChanges] = useState<AnswerChanges>({});
  const given = earlier?.map(({questionId, selection}) => [questionId, selection]) ?? [];
  const answers = applyAnswerChanges(Object.fromEntries(given), changes);
  const steps = getSteps(questions, answers);

  /** The summary lies behind the last question. */
  const summary = questions.length;
  const placeOf = (index: number) => ({index, questionId: questions[index]?._id});
  const [place, setPlace] = useState(() => placeOf(isEditing ? summary : 0));
  const setPage = (index: number) => {
    // Phones leave it to the field of a page that goes out of sight.
    Keyboard.dismiss();
    setPlace(placeOf(index));
  };
  // Questions may be called off while others are answered, or come to them.
  const found = questions.findIndex(({_id}) => _id === place.questionId);
  const page = found >= 0 ? found : place.questionId ? Math.min(place.index, summary) : summary;
  const isSummary = page === summary;
  const isTyping = useKeyboardHeight() > 0;
  const canContinue = !isSummary && !isTyping && steps.every(({completed}) => completed);
  /** An answer leads on at once, to choices that lie where it was; at the end, to the button that sends them all. */
  const isMoving = useHasJustChanged(page, isSummary ? slowDoubleTapTime : doubleTapTime);

  const moveOn = (from: number) => {
    const next = findNextOpenStep(steps, from);
    if (next >= 0) setPage(next);
  };
  const answer = (questionId: string, given: MultiSportAnswer, index: number) => {
    const isEmpty = !given.choiceId && !given.choiceValue;
    if (!deepEqual(isEmpty ? undefined : given, answers[questionId])) onChange();
    setChanges(before => ({...before, [questionId]: isEmpty ? null : given}));
    if (given.choiceId) moveOn(index);
  };

  const {submitEntry, editMultiSportEntry, isLoading} = entering;
  const submitPicks = useSubmitFreePicks();
  const submit = () =>
    entry && earlier
      ? submitPicks(() => editMultiSportEntry({entry, selections: answers}), 'multiSport.entryEditSuccess')
      : submitPicks(() => submitEntry({contestId, selections: answers}), 'multiSport.entrySubmitSuccess');

  return (
    <>
      <View style={isSummary && styles.leavingUp}>
        <SlidingView isShown={!isSummary} from="top" duration={250}>
          {isEditing && <Text style={sharedStyles.notice}>{t('gameScore.editing')}</Text>}
          <Stepper options={steps} activeIndex={page} lineHeight={4} onPress={setPage} />
        </SlidingView>
      </View>
      <View collapsable={false} pointerEvents={isMoving ? 'box-only' : 'auto'} style={styles.page}>
        <PageSwitcher page={page}>
          {questions.map((question, index) => (
            <RowErrorBoundary key={question._id} row={question}>
              <MultiSportQuestion
                question={question}
                selections={answers[question._id]}
                setMultiSportAnswer={answer}
                // A field that goes out of sight with its page loses the focus too.
                onBlur={left => left === page && moveOn(left)}
                index={index}
              />
            </RowErrorBoundary>
          ))}
          <SlidingView key="summary" isShown from="right" duration={500} style={styles.page}>
            <MultiSportSummary
              options={steps}
              scheduled={scheduled}
              submitMultiSportEntry={() => void submit()}
              hideSummaryAndScroll={setPage}
              isMoving={isMoving}
              isSubmitting={isLoading}
              isEditing={isEditing}
            />
          </SlidingView>
        </PageSwitcher>
      </View>
      <View style={!canContinue && styles.leavingDown}>
        <SlidingView isShown={canContinue} from="bottom" duration={500} style={styles.continueBar}>
          <PrimaryButton text={{i18nKey: 'multiSport.continue'}} onPress={() => setPage(summary)} />
        </SlidingView>
      </View>
    </>
  );
}
