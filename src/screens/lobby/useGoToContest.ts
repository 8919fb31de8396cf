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

/** What decides which game opens, and how. */
type Destination = Pick<LobbyContest, '_id' | 'type' | 'renderType' | 'title' | 'league' | 'statistic'>;
export type GoToContest = (contest: Destination) => void;

const pickEmPosition = appTabRoots.indexOf(NAVIGATION_ROOTS.LOBBY);

const welcomeVisitor = Product.select({
  sports_tessel: () => openModalV2({screen: NAVIGATION_SCREENS.ONBOARDING.WELCOME_MODAL}),
});

/** Opens contests from the screen that is named, once a question about notifications that was due is answered. */
export function useGoToContest({componentId}: {componentId: string}) {
  const {handleInAppNotificationRequest} = useNotificationPrompt();
  const {mergeOptions} = useNavigation(componentId);
  const executeIfAuthed = useExecuteIfAuthedElseFallback();
  const dispatch = useAppDispatch();

  const open: GoToContest = ({_id: contestId, type, renderType, title, league, statistic}) => {
    if (type === ContestTypes.squad) {
      goToSquadContest({componentId, contestId, league, statistic});
    } else if (renderType === ContestRenderTypes.gameScore) {
      executeIfAuthed(() => goToGameScoreContest({componentId, contestId, title}), welcomeVisitor);
    } else if (renderType === ContestRenderTypes.multiSport) {
      executeIfAuthed(() => goToMultiSportContest({componentId, contestId, title}), welcomeVisitor);
    } else if (type !== ContestTypes.multiLine || isUnsupportedGame(renderType)) {
      showFailure(null, {i18nKey: 'lobby.invalidContest'});
    } else if (renderType === ContestRenderTypes.wheels) {
      goToMultiLineWheelsContest({componentId, contestId, title});
    } else {
      dispatch(setViewingPickEmLobby({viewingPickEmLobby: true}));
      mergeOptions({bottomTabs: {currentTabIndex: pickEmPosition}});
    }
  };

  const latest = useRef<GoToContest>(open);
  useEffect(() => {
    latest.current = contest => void handleInAppNotificationRequest(() => open(contest));
  });
  // Rows that depend on it are drawn once.
  return useCallback<GoToContest>(contest => latest.current(contest), []);
}
