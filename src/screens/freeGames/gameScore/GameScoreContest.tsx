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

/** A free contest in which players predict final scores. */
export function GameScoreContest(inputs: ScreenProps & FreeContestInputs) {
  const {fetchGameScoreContest, error} = useGetPickEmContest(inputs);
  const game = useFreeContest(fetchGameScoreContest, inputs);
  const entering = useSubmitFTPEntry();
  return (
    <FreeContestPage {...game} error={error} isSending={entering.isLoading}>
      {game.contest && <Predictions contest={game.contest} entering={entering} />}
    </FreeContestPage>
  );
}

GameScoreContest.options = createHowToPlayOptions(
  ContentTypes.GAME_SCORE_HOW_TO_PLAY,
  ContestRenderTypes.gameScore,
);

const isGameScore = (question: PickEmContestType['questions'][number]): question is GameScoreQuestionType =>
  'game' in question;

type PredictionsProps = {contest: PickEmContestType; entering: ReturnType<typeof useSubmitFTPEntry>};

function Predictions({contest, entering}: PredictionsProps) {
  const {_id: contestId, prize = [], questionScoring, scheduled} = contest;
  const questions = contest.questions.filter(isGameScore);
  const {entry, initialEntry} = useExistingFreeEntry(contestId);
  const earlier = initialEntry?.gameScoreSelections;
  const [changed, setChanged] = useState<Scores>({});
  const scores = getCurrentScores(questions, changed, earlier);

  const {submitEntry, editGameScoreEntry, isLoading} = entering;
  const submitPicks = useSubmitFreePicks();
  const submit = () =>
    entry && earlier
      ? submitPicks(() => editGameScoreEntry({entry, selections: scores}), 'gameScore.entryEditSuccess')
      : submitPicks(() => submitEntry({contestId, selections: scores}), 'gameScore.entrySubmitSuccess');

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
      {earlier && <Text style={styles.notice}>{t('gameScore.editing')}</Text>}
      {questions.map(question => (
        <RowErrorBoundary key={question._id} row={question}>
          <GameScoreQuestion
            question={question}
            selections={scores[question._id] ?? {}}
            setGameScoreAnswer={(teamId, score) =>
              setChanged(before => ({...before, [question._id]: {...before[question._id], [teamId]: score}}))
            }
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
        style={styles.submit}
        onPress={() => void submit()}
      />
      {isLoading && (
        <View style={StyleSheet.absoluteFill}>
          <LoadingSpinner loading container={styles.sending} />
        </View>
      )}
    </ScrollView>
  );
}
