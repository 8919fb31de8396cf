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
  toError,
  formatSelections,
  getSquadSelectionIds,
  PlayerChangedError,
  useOperation,
  useRequestOrder,
  type OperationError,
} from '@/utils';

import {useSquadSelectionQualifiers} from '../picks/useSquadSelectionQualifiers';
import {getDraftedPlayers} from '../picks/useValidateSquadSelections';
import {hasMoved, addMoveDirections} from './thresholdMoves';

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
  isForPayment = false,
}: {
  contestId: string;
  /** A payment may go on behind other pages, at these milestones. */
  isForPayment?: boolean;
}) {
  const contestService = useContestService();
  const configService = useConfigService();
  const begin = useRequestOrder();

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
      const selections = getDraftedPlayers(contestId);
      const reply = begin();
      // An answer for another squad says nothing about this one.
      const isOutdated = () =>
        controller?.signal.aborted || getDraftedPlayers(contestId) !== selections || reply.isStale();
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
        reply.accept();
        const offered = thresholdsPerGroup?.[groupId];
        const tiers = offered?.length ? offered : null;
        const {thresholds, before, moves} = latest.current;
        const known = thresholds ?? before;
        const marked = tiers && known ? addMoveDirections(known, tiers) : tiers;
        show({thresholds: marked, moves: moves + Number(marked?.some(hasMoved) ?? false)});
        setError(null);
        return {thresholds: marked};
      } catch (cause) {
        if (isOutdated() || cause instanceof PlayerChangedError) return {};
        show({thresholds: null});
        setError(toError(cause));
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

  const {refetch, refetchDebounced} = useRefetch(
    async () => (isValidEntry ? getSquadEntryThresholds() : {error: null}),
    {refetchWhenHidden: isForPayment},
  );
  useRefetchOnReconnect(refetch);
  useContestEvent(
    REALTIME_EVENTS.QUESTION_UPDATED,
    contestId,
    useCallback(
      ({questionId}) => {
        if (!questionId || questionId in getDraftedPlayers(contestId)) refetchDebounced();
      },
      [contestId, refetchDebounced],
    ),
  );

  const {moves} = shown;
  useEffect(() => {
    if (!moves) return undefined;
    const timer = setTimeout(() => {
      const {thresholds} = latest.current;
      if (thresholds) show({thresholds: addMoveDirections(thresholds, thresholds)});
    }, markedTime);
    return () => clearTimeout(timer);
  }, [moves]);

  return {thresholds: shown.thresholds, isLoading, error, getSquadEntryThresholds};
}
