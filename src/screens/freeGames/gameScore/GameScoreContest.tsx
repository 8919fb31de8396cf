/*
 * Loads a contest, shows one score input per game question and sends the predictions as a new
 * entry or as an edit of an earlier one. `GameScoreContest` owns the fetch and the submit
 * operation, and mounts `ScorePredictions` only once a contest exists, so the inner component can
 * read it without null checks. Edits stay in local state and are merged with the submitted picks
 * on each render by `getCurrentScores`. The merged scores both fill the inputs and form the
 * submitted selections.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {
  GameScoreQuestion,
  LoadingSpinner,
  PrimaryButton,
  RowErrorBoundary,
  ScrollView,
  Text,
} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {ContestRenderTypes, PrizeTypes} from '@/constants/schema';
import {t} from '@/i18n';
import type {ScreenProps} from '@/platform/navigation/types';
import type {GameScoreQuestionType, PickEmContestType} from '@/services/records';

import {createHowToPlayOptions, FreeContestPage} from '../FreeContestPage';
import {styles} from '../freeGames.styles';
import {useExistingFreeEntry} from '../useExistingFreeEntry';
import {useFreeContest, type FreeContestInputs} from '../useFreeContest';
import {useGetPickEmContest} from '../useGetPickEmContest';
import {useSubmitFreePicks} from '../useSubmitFreePicks';
import {useSubmitFTPEntry} from '../useSubmitFTPEntry';
import {GameScoreGuaranteedPrize, GameScoreJackpotPrize} from './prizes';
import {getCurrentScores, type Scores} from './scores';

/** Free contest where players predict the final scores of games. */
export function GameScoreContest(inputs: ScreenProps & FreeContestInputs) {
  const {fetchGameScoreContest, error} = useGetPickEmContest(inputs);
  const freeContest = useFreeContest(fetchGameScoreContest, inputs);
  // Created here and not in `ScorePredictions` because the page around it also needs `isLoading`.
  // Both must follow the same operation.
  const submitOperation = useSubmitFTPEntry();
  return (
    <FreeContestPage {...freeContest} error={error} isSubmitting={submitOperation.isLoading}>
      {freeContest.contest && (
        <ScorePredictions contest={freeContest.contest} submitOperation={submitOperation} />
      )}
    </FreeContestPage>
  );
}

GameScoreContest.options = createHowToPlayOptions(
  ContentTypes.GAME_SCORE_HOW_TO_PLAY,
  ContestRenderTypes.gameScore,
);

/**
 * Recognizes a question by its `game` key, not by its `type`. Questions without that key are
 * filtered out below, so they're neither shown nor submitted.
 */
const isGameScoreQuestion = (
  question: PickEmContestType['questions'][number],
): question is GameScoreQuestionType => 'game' in question;

type ScorePredictionsProps = {
  contest: PickEmContestType;
  submitOperation: ReturnType<typeof useSubmitFTPEntry>;
};

function ScorePredictions({contest, submitOperation}: ScorePredictionsProps) {
  const {_id: contestId, prize = [], questionScoring, scheduled} = contest;
  const questions = contest.questions.filter(isGameScoreQuestion);
  const {entry, initialEntry} = useExistingFreeEntry(contestId);
  const submittedPicks = initialEntry?.gameScoreSelections;
  // Holds only the scores changed since mounting, by question ID and then team ID. If 3–1 was
  // submitted and the player changes the 1 to 2, this stores just the 2, and `getCurrentScores`
  // still gives 3–2.
  const [changedScores, setChangedScores] = useState<Scores>({});
  const scores = getCurrentScores(questions, changedScores, submittedPicks);

  // Copies both levels so that changing one team keeps the other team and the other questions. The
  // updater function builds on the latest state, so two changes before a render don't overwrite
  // each other.
  const setScore = (questionId: string, teamId: string, score: number) =>
    setChangedScores(previousScores => ({
      ...previousScores,
      [questionId]: {...previousScores[questionId], [teamId]: score},
    }));

  const {submitEntry, editGameScoreEntry, isLoading} = submitOperation;
  const submitPicks = useSubmitFreePicks();
  const submit = () => {
    // Editing needs the `entry` itself as well as earlier game score picks in it; otherwise a new
    // entry is created. In both cases `scores` covers each question shown, so a game the player
    // never touched is sent as 0–0 unless it had submitted scores.
    if (entry && submittedPicks) {
      return submitPicks(() => editGameScoreEntry({entry, selections: scores}), 'gameScore.entryEditSuccess');
    }
    return submitPicks(() => submitEntry({contestId, selections: scores}), 'gameScore.entrySubmitSuccess');
  };

  // `find` takes the first prize of each type. Without a match the result is `undefined` and that
  // prize's block is left out.
  const jackpotPrize = prize.find(({type}) => type === PrizeTypes.jackpot);
  const guaranteedPrize = prize.find(({type}) => type === PrizeTypes.tournament);
  return (
    <ScrollView>
      {jackpotPrize && (
        <GameScoreJackpotPrize
          jackpotPrize={jackpotPrize}
          questionScoring={questionScoring}
          numberOfQuestions={questions.length}
        />
      )}
      {submittedPicks && <Text style={styles.notice}>{t('gameScore.editing')}</Text>}
      {questions.map(question => (
        <RowErrorBoundary key={question._id} row={question}>
          <GameScoreQuestion
            question={question}
            selections={scores[question._id] ?? {}}
            setGameScoreAnswer={(teamId, score) => setScore(question._id, teamId, score)}
          />
        </RowErrorBoundary>
      ))}
      <Text style={styles.terms}>{t('gameScore.termsAndConditions', {date: scheduled})}</Text>
      {guaranteedPrize && (
        <GameScoreGuaranteedPrize
          guaranteedPrize={guaranteedPrize}
          jackpotPrize={jackpotPrize}
          questionScoring={questionScoring}
        />
      )}
      <PrimaryButton
        text={{i18nKey: 'gameScore.submit'}}
        disabled={isLoading}
        style={styles.submitButton}
        onPress={() => void submit()}
      />
      {isLoading && (
        <View style={StyleSheet.absoluteFill}>
          <LoadingSpinner loading container={styles.submitSpinner} />
        </View>
      )}
    </ScrollView>
  );
}
