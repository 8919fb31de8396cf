import type {ContestPrize, GameScoreAnswer, GameScorePick, QuestionScoring} from '@/services/records';
import type {GameScoreQuestionType} from '@/services/records';
import {isDefined} from '@/utils';

export type Scores = {[questionId: string]: GameScoreAnswer};

/** A score for both teams of every game: what the player has set, else what an earlier entry says, else nil. */
export const getCurrentScores = (
  questions: GameScoreQuestionType[],
  changed: Scores,
  earlier: Pick<GameScorePick, 'questionId' | 'selection'>[] = [],
): Scores =>
  Object.fromEntries(
    questions.map(({_id, game}) => {
      const entered = earlier.find(({questionId}) => questionId === _id)?.selection;
      const scoreOf = (teamId: string) => changed[_id]?.[teamId] ?? entered?.[teamId] ?? 0;
      // Where a team is missing, its game can't be drawn either.
      const teams = [game.homeTeam, game.awayTeam].filter(isDefined);
      return [_id, Object.fromEntries(teams.map(team => [team._id, scoreOf(team._id)]))];
    }),
  );

/** An exact score has the right outcome as well. Points may come as texts. */
export const getExactScorePoints = ({exactScore = 0, outcome = 0}: QuestionScoring) =>
  Number(exactScore) + Number(outcome);

/** How many exact scores win the jackpot. */
export function getRequiredExactScores(
  {minEligibleScore}: ContestPrize,
  scoring: QuestionScoring = {},
  numberOfQuestions: number,
) {
  if (!minEligibleScore || !scoring.exactScore) return numberOfQuestions;
  return Math.ceil(minEligibleScore / getExactScorePoints(scoring));
}
