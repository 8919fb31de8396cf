import type {ComponentProps, ReactNode} from 'react';
import {View} from 'react-native';

import {FixedShadow, PlayerImage, Text, TextWrapper} from '@/components';
import {ChoiceScoringType} from '@/constants/schema';
import {t, tSSR} from '@/i18n';
import type {
  MatchupQuestionType,
  MultiLineVerificationQuestion,
  OverUnderQuestionType,
  PlayerImageData,
  SquadVerificationQuestion,
} from '@/services/records';
import {ENTRIES, scaledWidth} from '@/theme';
import {isDefined} from '@/utils';

import {getAdjustedPlayerLabel, getGameInfo, getPeriodLabel, getPlayerLabel} from './questionLabels';
import type {ResolvedQuestion} from './useGetLongRunningQuestions';
import {styles} from './verification.styles';

const {WIN, LOSS, SELECTED} = ENTRIES.DROP_SHADOW;
const shadows: {[result: string]: typeof WIN | undefined} = {
  [ChoiceScoringType.correct]: WIN,
  [ChoiceScoringType.incorrect]: LOSS,
  [ChoiceScoringType.tied]: SELECTED,
};

/** Its glow tells how a choice ended. */
const Result = ({result = '', ...view}: ComponentProps<typeof View> & {result?: string}) => {
  const Frame = shadows[result] ? FixedShadow : View;
  return <Frame {...view} style={shadows[result]} />;
};

const PlayerCard = ({playerImage, children}: {playerImage?: PlayerImageData; children: ReactNode}) => (
  <View style={styles.card}>
    <PlayerImage
      key={playerImage?.image?.path}
      {...playerImage}
      width={scaledWidth(100)}
      aspectRatio={10 / 9}
    />
    <View style={styles.lines}>{children}</View>
  </View>
);

const Line = ({children}: {children: ReactNode}) => <Text style={styles.line}>{children}</Text>;

const MultiLineQuestion = ({question}: {question: MultiLineVerificationQuestion}) => {
  const {playerImage, playerName, gameInfo, timeInfo, questionTitle, numChoices} = question;
  return (
    <PlayerCard playerImage={playerImage}>
      <Line>{tSSR(playerName)}</Line>
      <Line>{`${tSSR(gameInfo)} ${tSSR(timeInfo)}`}</Line>
      <TextWrapper
        overrideText={t(questionTitle?.i18nKey, questionTitle?.additionalOptions)}
        style={styles.line}
      />
      {isDefined(numChoices) && <Line>{`${numChoices} choices`}</Line>}
    </PlayerCard>
  );
};

const SquadQuestion = ({question}: {question: SquadVerificationQuestion}) => {
  const {playerImage, title, gameInfo, liveStatValue, statText} = question;
  return (
    <PlayerCard playerImage={playerImage}>
      <Line>{tSSR(title)}</Line>
      <Line>{tSSR(gameInfo)}</Line>
      <Line>{`${liveStatValue ?? ''} ${tSSR(statText)}`}</Line>
    </PlayerCard>
  );
};

const OverUnderQuestion = ({question}: {question: OverUnderQuestionType}) => {
  const {choices = [], playerImage, player, periodClassifier, game, pickSelectionSubTitle} = question;
  return (
    <View style={styles.cards}>
      {choices.map(({_id, type, scoringResult, liveStatTitle}) => (
        <Result key={_id} result={scoringResult}>
          <PlayerCard playerImage={playerImage}>
            <Line>{getPlayerLabel(player) + getPeriodLabel(periodClassifier)}</Line>
            <Line>{getGameInfo(game)}</Line>
            <Line>{`${type} ${tSSR(pickSelectionSubTitle)}`}</Line>
            <Line>{tSSR(liveStatTitle)}</Line>
          </PlayerCard>
        </Result>
      ))}
    </View>
  );
};

const MatchupQuestion = ({question: {pickSelectionTitle, choices = []}}: {question: MatchupQuestionType}) => (
  <>
    <Text style={styles.title}>{tSSR(pickSelectionTitle)}</Text>
    <View style={styles.duel}>
      {choices.filter(Boolean).map(choice => (
        <Result key={choice._id} result={choice.scoringResult}>
          <View style={styles.opponent}>
            <PlayerImage
              key={choice.playerImage?.image?.path}
              {...choice.playerImage}
              width={scaledWidth(149)}
              aspectRatio={149 / 89}
            />
            <Text style={styles.opponentLine}>{getGameInfo(choice.game)}</Text>
            <Text style={styles.opponentLine}>{getAdjustedPlayerLabel(choice)}</Text>
            <Text style={styles.opponentLine}>{tSSR(choice.liveStatTitle)}</Text>
          </View>
        </Result>
      ))}
    </View>
  </>
);

/** What was asked, and how it ended. */
export function QuestionCard({question}: {question: ResolvedQuestion}) {
  if (!('__typename' in question)) return <MultiLineQuestion question={question} />;
  switch (question.__typename) {
    case 'SquadQuestion':
      return <SquadQuestion question={question} />;
    case 'OverUnderQuestionType':
      return <OverUnderQuestion question={question} />;
    case 'MatchupQuestionType':
      return <MatchupQuestion question={question} />;
    default:
      return null;
  }
}
