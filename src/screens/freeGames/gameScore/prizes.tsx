/*
 * Renders the jackpot panel, with the number of exact scores it takes, and the guaranteed prize
 * panel, with the scoring rules. Both receive the raw prize and scoring records and hold no state.
 * The required count and the points shown for an exact score rest on the same sum in
 * `getExactScorePoints`, so they agree.
 */
import {View} from 'react-native';

import {Text, TextWrapper} from '@/components';
import {t} from '@/i18n';
import type {ContestPrize, QuestionScoring} from '@/services/records';

import {styles} from './gameScore.styles';
import {getRequiredExactScores, getExactScorePoints} from './scores';

type JackpotProps = {
  jackpotPrize: ContestPrize;
  questionScoring?: QuestionScoring;
  /**
   * Used as the required count when the prize has no minimum score or the scoring has no
   * `exactScore`.
   */
  numberOfQuestions: number;
};

/**
 * The count is rounded up. With a minimum of 45 and 7 + 3 points per exact score, 45 / 10 = 4.5
 * becomes 5.
 */
export const GameScoreJackpotPrize = ({jackpotPrize, questionScoring, numberOfQuestions}: JackpotProps) => (
  <View style={styles.jackpot}>
    <TextWrapper
      i18nKey="gameScore.jackpotPrize.scoring"
      additionalOptions={{
        questionsCount: getRequiredExactScores(jackpotPrize, questionScoring, numberOfQuestions),
        prizeValue: jackpotPrize.prize,
      }}
      style={styles.prizeTitle}
      alternateStyle={styles.accent}
    />
    <Text style={styles.caption}>{t('gameScore.jackpotPrize.rules')}</Text>
  </View>
);

type GuaranteedProps = {
  guaranteedPrize: ContestPrize;
  /**
   * If missing, only the jackpot line is dropped from the guaranteed panel.
   */
  jackpotPrize?: ContestPrize;
  questionScoring?: QuestionScoring;
};

export const GameScoreGuaranteedPrize = ({
  guaranteedPrize,
  jackpotPrize,
  questionScoring,
}: GuaranteedProps) => (
  <View style={styles.guaranteed}>
    <Text style={[styles.prizeTitle, styles.accent]}>
      {t('gameScore.guaranteedPrize.guaranteed', {prize: guaranteedPrize.prize})}
    </Text>
    {jackpotPrize && (
      <Text style={styles.caption}>
        {t('gameScore.guaranteedPrize.jackpot', {
          score: jackpotPrize.minEligibleScore,
          prize: jackpotPrize.prize,
        })}
      </Text>
    )}
    {questionScoring && <ScoringRules scoring={questionScoring} />}
  </View>
);

function ScoringRules({scoring}: {scoring: QuestionScoring}) {
  const {outcome = 0, wrong = 0} = scoring;
  // With `exactScore` 7, `outcome` 3 and no `wrong`, the rows show 10, 3 and 0. The translation
  // keys are distinct, so they also serve as React keys.
  const rules = [
    ['gameScore.guaranteedPrize.scoringExact', getExactScorePoints(scoring)],
    ['gameScore.guaranteedPrize.scoringOutcome', outcome],
    ['gameScore.guaranteedPrize.scoringWrong', wrong],
  ] as const;
  return (
    <>
      <View style={styles.divider} />
      {rules.map(([i18nKey, score]) => (
        <TextWrapper
          key={i18nKey}
          i18nKey={i18nKey}
          additionalOptions={{score}}
          style={styles.scoring}
          alternateStyle={styles.accent}
        />
      ))}
    </>
  );
}
