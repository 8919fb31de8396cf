import {useCallback, useEffect, useLayoutEffect, useRef, useState} from 'react';

import {SquadPrizeTypes} from '@/constants/schema';
import {REALTIME_EVENTS} from '@/realtime';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useConfigService, useContestService} from '@/services';
import type {SquadThreshold} from '@/services/records';
import {selectSquadSelections, useReduxSelector} from '@/store';
import {
  errorOf,
  formatSelections,
  getSquadSelectionIds,
  PlayerChangedError,
  useOperation,
  useReplyOrder,
  type OperationError,
} from '@/utils';

import {useSquadSelectionQualifiers} from '../picks/useSquadSelectionQualifiers';
import {draftedPlayers} from '../picks/useValidateSquadSelections';
import {hasMoved, markMoves} from './moves';

/** How long moves stay marked. */
const markedTime = 3000;

type Tiers = SquadThreshold[] | null;
type Shown = {
  /** The squad that the tiers are for. */
  squad: string;
  thresholds: Tiers;
  /** What the player saw until the squad changed. */
  before: Tiers;
  /** Counts the replies in which tiers had moved. */
  moves: number;
};

/** The milestones of the squad as it stands, and for a moment how they have moved. */
export function useGetSquadEntryThresholds({
  contestId,
  isPaidFor = false,
}: {
  contestId: string;
  /** A payment may go on behind other pages, at these milestones. */
  isPaidFor?: boolean;
}) {
  const contestService = useContestService();
  const configService = useConfigService();
  const begin = useReplyOrder();

  const picks = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {isValidEntry} = useSquadSelectionQualifiers({contestId});
  const squad = [isValidEntry, ...Object.keys(picks)].join();

  const [shown, setShown] = useState<Shown>({squad, thresholds: null, before: null, moves: 0});
  // Tiers of another squad are never drawn.
  if (shown.squad !== squad) setShown({...shown, squad, thresholds: null, before: shown.thresholds});
  const [error, setError] = useState<OperationError | null>(null);
  const latest = useRef(shown);
  useLayoutEffect(() => {
    latest.current = shown;
  });
  const show = (change: Partial<Shown>) => {
    latest.current = {...latest.current, before: null, ...change};
    setShown(latest.current);
  };

  const {getSquadEntryThresholds, isLoading} = useOperation({
    getSquadEntryThresholds: async (controller?: AbortController): Promise<{thresholds?: Tiers}> => {
      const selections = draftedPlayers(contestId);
      const reply = begin();
      // An answer for another squad says nothing about this one.
      const isOutdated = () =>
        controller?.signal.aborted || draftedPlayers(contestId) !== selections || reply.isLate();
      try {
        const groupId = configService.getValue('defaults.groupId', '');
        const {thresholdsPerGroup} = await contestService.getSquadEntryThresholds({
          contestId,
          groupId,
          prizeType: SquadPrizeTypes.default,
          selections: formatSelections(getSquadSelectionIds(selections)),
          controller,
        });
        if (isOutdated()) return {};
        reply.use();
        const offered = thresholdsPerGroup?.[groupId];
        const tiers = offered?.length ? offered : null;
        const {thresholds, before, moves} = latest.current;
        const known = thresholds ?? before;
        const marked = tiers && known ? markMoves(known, tiers) : tiers;
        show({thresholds: marked, moves: moves + Number(marked?.some(hasMoved) ?? false)});
        setError(null);
        return {thresholds: marked};
      } catch (cause) {
        if (isOutdated() || cause instanceof PlayerChangedError) return {};
        show({thresholds: null});
        setError(errorOf(cause));
        throw cause;
      }
    },
  });

  useEffect(() => {
    if (!isValidEntry) return undefined;
    const controller = new AbortController();
    void getSquadEntryThresholds(controller);
    return () => controller.abort();
  }, [squad, isValidEntry, getSquadEntryThresholds]);

  const {renew, renewSoon} = useRefetch(
    async () => (isValidEntry ? getSquadEntryThresholds() : {error: null}),
    {isSeenElsewhere: isPaidFor},
  );
  useRefetchOnReconnect(renew);
  useContestEvent(
    REALTIME_EVENTS.QUESTION_UPDATED,
    contestId,
    useCallback(
      ({questionId}) => {
        if (!questionId || questionId in draftedPlayers(contestId)) renewSoon();
      },
      [contestId, renewSoon],
    ),
  );

  const {moves} = shown;
  useEffect(() => {
    if (!moves) return undefined;
    const timer = setTimeout(() => {
      const {thresholds} = latest.current;
      if (thresholds) show({thresholds: markMoves(thresholds, thresholds)});
    }, markedTime);
    return () => clearTimeout(timer);
  }, [moves]);

  return {thresholds: shown.thresholds, isLoading, error, getSquadEntryThresholds};
}
