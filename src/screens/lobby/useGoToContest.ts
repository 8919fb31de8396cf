/*
 * Picks the destination for a tapped contest from its type and render type. `openContest` holds
 * the routing rules and is created again on each render. A ref carries the newest one, wrapped in
 * the notification prompt, and the callback that callers get only reads that ref.
 */
import {useCallback, useEffect, useRef} from 'react';

import {Product} from '@/constants/edition';
import {ContestRenderTypes, ContestTypes} from '@/constants/schema';
import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from '@/constants/screens';
import {
  appTabRoots,
  goToGameScoreContest,
  goToMultiLineWheelsContest,
  goToMultiSportContest,
  goToSquadContest,
  openModalV2,
  showFailure,
  useNavigation,
  useNotificationPrompt,
} from '@/navigation';
import type {LobbyContest} from '@/services/records';
import {useAppDispatch, useExecuteIfAuthedElseFallback} from '@/store';
import {setViewingPickEmLobby} from '@/store/ui';
import {isUnsupportedGame} from '@/utils';

type ContestToOpen = Pick<LobbyContest, '_id' | 'type' | 'renderType' | 'title' | 'league' | 'statistic'>;
export type GoToContest = (contest: ContestToOpen) => void;

/**
 * Looked up in the tab list, so it follows a change in the order of the tabs.
 */
const pickEmTabIndex = appTabRoots.indexOf(NAVIGATION_ROOTS.LOBBY);

const showWelcomeModal = Product.select({
  sports_tessel: () => openModalV2({screen: NAVIGATION_SCREENS.ONBOARDING.WELCOME_MODAL}),
});

/**
 * Returns a function that opens a contest. Shows the notification prompt first if it's due. The function is stable, so
 * memoized contest rows don't re-render.
 */
export function useGoToContest({componentId}: {componentId: string}) {
  const {handleInAppNotificationRequest} = useNotificationPrompt();
  const {mergeOptions} = useNavigation(componentId);
  const executeIfAuthed = useExecuteIfAuthedElseFallback();
  const dispatch = useAppDispatch();

  // The order of the checks matters. Squad contests are recognized by type, whatever their render
  // type. Game score and multi-sport contests come before the check for `multiLine`, so they open
  // with other types too. Wheels contests must pass that check first.
  const openContest: GoToContest = ({_id: contestId, type, renderType, title, league, statistic}) => {
    if (type === ContestTypes.squad) {
      goToSquadContest({componentId, contestId, league, statistic});
    } else if (renderType === ContestRenderTypes.gameScore) {
      executeIfAuthed(() => goToGameScoreContest({componentId, contestId, title}), showWelcomeModal);
    } else if (renderType === ContestRenderTypes.multiSport) {
      executeIfAuthed(() => goToMultiSportContest({componentId, contestId, title}), showWelcomeModal);
    } else if (type !== ContestTypes.multiLine || isUnsupportedGame(renderType)) {
      showFailure(null, {i18nKey: 'lobby.invalidContest'});
    } else if (renderType === ContestRenderTypes.wheels) {
      goToMultiLineWheelsContest({componentId, contestId, title});
    } else {
      // Multi-line contests without a screen of their own open in the pick'em tab. No contest ID
      // is passed on, only the flag and the tab index.
      dispatch(setViewingPickEmLobby({viewingPickEmLobby: true}));
      mergeOptions({bottomTabs: {currentTabIndex: pickEmTabIndex}});
    }
  };

  const latestGoToContest = useRef<GoToContest>(openContest);
  useEffect(() => {
    // Runs after every render, so a tap uses the current `componentId` and handlers although the
    // returned callback never changes.
    latestGoToContest.current = contest => void handleInAppNotificationRequest(() => openContest(contest));
  });
  return useCallback<GoToContest>(contest => latestGoToContest.current(contest), []);
}
