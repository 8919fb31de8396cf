/*
 * Finds the game that the selected filter points to and offers the group buttons for it. It
 * renders nothing without a selection, a matching game or a group identifier on that game.
 */
import type {QuestionStatus} from '@/constants/schema';
import {tSSR} from '@/i18n';
import type {GameFilter} from '@/services/records';

import {MultiLineAdminFilter} from './MultiLineAdminFilter';

type Props = {
  contestId: string;
  gameFilters?: GameFilter[];
  selectedFilters: ReadonlySet<string>;
  questionStatus: QuestionStatus;
};

/** Buttons that let operators change all questions for the selected game. */
export function MultiLineGroupManagement({contestId, gameFilters, selectedFilters, questionStatus}: Props) {
  // Takes the first filter in insertion order; an empty set gives `undefined`.
  const [selectedGameId] = selectedFilters;
  const game = gameFilters?.find(({gameId}) => gameId === selectedGameId);
  if (!game?.qgI) return null;
  const {qgI, title, numQuestions, lockTime} = game;
  return (
    <MultiLineAdminFilter
      key={qgI}
      contestId={contestId}
      qgI={qgI}
      numQuestions={numQuestions}
      subject={tSSR(title)}
      lockTime={lockTime}
      status={questionStatus}
    />
  );
}
