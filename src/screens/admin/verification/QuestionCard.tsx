/*
 * Renders one resolved question as a read-only card for the verification list. `QuestionCard`
 * picks a layout by `__typename`, and the layouts take their texts from the `questionLabels`
 * helpers or from question fields passed through `tSSR`. Player layouts share `PlayerCard` and
 * `CardLine`, while a matchup draws its own opponents side by side. Where a question has scored
 * choices, `ResultShadow` wraps each one to show its result.
 */
import type {ReactNode} from 'react';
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
const resultShadows: {[result: string]: typeof WIN | undefined} = {
  [ChoiceScoringType.correct]: WIN,
  [ChoiceScoringType.incorrect]: LOSS,
  [ChoiceScoringType.tied]: SELECTED,
};

/** Adds a colored shadow if the choice was correct, incorrect, or tied. */
const ResultShadow = ({result = '', children}: {result?: string; children: ReactNode}) => {
  // A choice without one of the three results falls through to a plain `View`, so its card still
  // appears.
  const shadow = resultShadows[result];
  return shadow ? <FixedShadow style={shadow}>{children}</FixedShadow> : <View>{children}</View>;
};

/**
 * Keying the image by its path makes React mount a new one when the picture changes instead of
 * reusing the old one's state. The fixed width and ratio follow the spread, so they win over
 * fields of the same name in `playerImage`.
 */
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

const CardLine = ({children}: {children: ReactNode}) => <Text style={styles.line}>{children}</Text>;

const MultiLineQuestion = ({question}: {question: MultiLineVerificationQuestion}) => {
  const {playerImage, playerName, gameInfo, timeInfo, questionTitle, numChoices} = question;
  return (
    <PlayerCard playerImage={playerImage}>
      <CardLine>{tSSR(playerName)}</CardLine>
      <CardLine>{`${tSSR(gameInfo)} ${tSSR(timeInfo)}`}</CardLine>
      <TextWrapper
        overrideText={t(questionTitle?.i18nKey, questionTitle?.additionalOptions)}
        style={styles.line}
      />
      {isDefined(numChoices) && <CardLine>{`${numChoices} choices`}</CardLine>}
    </PlayerCard>
  );
};

const SquadQuestion = ({question}: {question: SquadVerificationQuestion}) => {
  // `??` keeps a statistic of 0: with the text `Points` the last line reads `0 Points`, whereas
  // `||` would drop the number.
  const {playerImage, title, gameInfo, liveStatValue, statText} = question;
  return (
    <PlayerCard playerImage={playerImage}>
      <CardLine>{tSSR(title)}</CardLine>
      <CardLine>{tSSR(gameInfo)}</CardLine>
      <CardLine>{`${liveStatValue ?? ''} ${tSSR(statText)}`}</CardLine>
    </PlayerCard>
  );
};

/**
 * Makes one card per choice. Player, game and period come from the question and repeat on each
 * card; only the type, the live statistic and the result differ.
 */
const OverUnderQuestion = ({question}: {question: OverUnderQuestionType}) => {
  const {choices = [], playerImage, player, periodClassifier, game, pickSelectionSubTitle} = question;
  return (
    <View style={styles.cards}>
      {choices.map(({_id, type, scoringResult, liveStatTitle}) => (
        <ResultShadow key={_id} result={scoringResult}>
          <PlayerCard playerImage={playerImage}>
            <CardLine>{getPlayerLabel(player) + getPeriodLabel(periodClassifier)}</CardLine>
            <CardLine>{getGameInfo(game)}</CardLine>
            <CardLine>{`${type} ${tSSR(pickSelectionSubTitle)}`}</CardLine>
            <CardLine>{tSSR(liveStatTitle)}</CardLine>
          </PlayerCard>
        </ResultShadow>
      ))}
    </View>
  );
};

/**
 * Unlike the over/under layout, each choice brings its own player and game. Empty entries are
 * filtered out first, because reading `_id` from null would throw.
 */
const MatchupQuestion = ({question: {pickSelectionTitle, choices = []}}: {question: MatchupQuestionType}) => (
  <>
    <Text style={styles.title}>{tSSR(pickSelectionTitle)}</Text>
    <View style={styles.matchup}>
      {choices.filter(Boolean).map(choice => (
        <ResultShadow key={choice._id} result={choice.scoringResult}>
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
        </ResultShadow>
      ))}
    </View>
  </>
);

/** Shows a resolved question with its statistics or result so that an operator can verify it. */
export function QuestionCard({question}: {question: ResolvedQuestion}) {
  // This check must come first: it narrows the union, so that `__typename` can be read in the
  // switch.
  if (!('__typename' in question)) return <MultiLineQuestion question={question} />;
  switch (question.__typename) {
    case 'SquadQuestion':
      return <SquadQuestion question={question} />;
    case 'OverUnderQuestionType':
      return <OverUnderQuestion question={question} />;
    case 'MatchupQuestionType':
      return <MatchupQuestion question={question} />;
    // A type that this code doesn't know draws nothing rather than throwing during render.
    default:
      return null;
  }
}
