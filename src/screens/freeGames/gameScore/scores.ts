import type {
  ContestPrize,
  GameScoreAnswer,
  GameScorePick,
  GameScoreQuestionType,
  QuestionScoring,
} from '@/services/records';
import {isDefined} from '@/utils';

export type Scores = {[questionId: string]: GameScoreAnswer};

/** Returns each team's score: the edited one, the submitted one, or 0. */
export function getCurrentScores(
  questions: GameScoreQuestionType[],
  changedScores: Scores,
  submittedPicks: Pick<GameScorePick, 'questionId' | 'selection'>[] = [],
): Scores {
  const getTeamScores = ({_id: questionId, game}: GameScoreQuestionType) => {
    const submittedScores = submittedPicks.find(pick => pick.questionId === questionId)?.selection;
    // The server may omit a team. Don't let that break the other questions.
    const teams = [game.homeTeam, game.awayTeam].filter(isDefined);
    return Object.fromEntries(
      teams.map(({_id: teamId}) => [
        teamId,
        changedScores[questionId]?.[teamId] ?? submittedScores?.[teamId] ?? 0,
      ]),
    );
  };
  return Object.fromEntries(questions.map(question => [question._id, getTeamScores(question)]));
}

/** An exact score also earns the points for the correct outcome. The server can send points as strings. */
export const getExactScorePoints = ({exactScore = 0, outcome = 0}: QuestionScoring) =>
  Number(exactScore) + Number(outcome);

/** Returns how many exact scores a player needs to win the jackpot. */
export function getRequiredExactScores(
  {minEligibleScore}: ContestPrize,
  scoring: QuestionScoring = {},
  numberOfQuestions: number,
) {
  if (!minEligibleScore || !scoring.exactScore) return numberOfQuestions;
  return Math.ceil(minEligibleScore / getExactScorePoints(scoring));
}
