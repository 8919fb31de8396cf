/*
 * Puts the lobby tab together. The outer component gets the shared loading functions once and
 * hands them to the background work and to the inner view. The inner view reads contests and the
 * global loading flag from the store and chooses between the contest list, a reload prompt and a
 * spinner.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, ProductSelect, SSEListener, UnAuthedOnboardingButtons} from '@/components';
import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import {useNavigationListener} from '@/components/navigationHeader/useNavigationListener';
import {useBackgroundWork, useLoadAppData} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {LobbyHeroCarousel} from '@/screens/shared/LobbyHeroCarousel';
import {selectIsLoadingGlobal, selectLobbyContests, useReduxSelector} from '@/store';

import {ContestGrid} from './ContestGrid';
import {ContestSections} from './ContestSections';
import {styles} from './lobby.styles';
import {NoContestsView} from './NoContestsView';
import {useGoToContest} from './useGoToContest';
import {useNetInfo} from './useNetInfo';

/**
 * Root screen of the lobby tab. It stays mounted as long as the tabs exist, so it also loads shared data and runs
 * background tasks.
 */
export function Lobby({componentId}: ScreenProps) {
  useNavigationListener();
  const appData = useLoadAppData();
  useNetInfo();
  return (
    <>
      <BackgroundWork {...appData} />
      <NavigationHeader componentId={componentId} isPrimary style={styles.screen}>
        <LobbyInner componentId={componentId} {...appData} />
      </NavigationHeader>
    </>
  );
}

type InnerProps = {componentId: string} & ReturnType<typeof useLoadAppData>;

function LobbyInner({componentId, fetchContestsLobby}: InnerProps) {
  const contests = useReduxSelector(selectLobbyContests);
  const isLoadingGlobal = useReduxSelector(selectIsLoadingGlobal);
  const goToContest = useGoToContest({componentId});

  const [isRefreshing, setIsRefreshing] = useState(false);
  // Relies on `fetchContestsLobby` resolving with its error instead of rejecting. A rejection
  // would skip the second state change and leave `isRefreshing` true.
  const refresh = async () => {
    setIsRefreshing(true);
    const result = await fetchContestsLobby();
    setIsRefreshing(false);
    return result;
  };

  // True for a missing list as well as for an empty one.
  const isEmpty = !contests?.length;
  // Shared by both list layouts, so they refresh alike and show the same header. The `global`
  // override leaves the header empty.
  const listProps = {
    goToContest,
    onRefresh: refresh,
    header: (
      <ProductSelect overrides={{global: <></>}}>
        <LobbyHeroCarousel componentId={componentId} />
      </ProductSelect>
    ),
  };
  // Without contests, global loading shows only the spinner, a refresh shows the prompt and the
  // spinner together, and otherwise only the prompt is left. With contests, the spinner stays off,
  // so a refresh doesn't hide the list.
  return (
    <View style={styles.content}>
      <UnAuthedOnboardingButtons />
      {isEmpty && !isLoadingGlobal && <NoContestsView onReload={() => void refresh()} />}
      {!isEmpty && (
        <ProductSelect overrides={{sports_tessel: <ContestSections {...listProps} />}}>
          <ContestGrid {...listProps} contests={contests} />
        </ProductSelect>
      )}
      <LoadingSpinner loading={isEmpty && (isLoadingGlobal || isRefreshing)} container={styles.loading} />
    </View>
  );
}

/** Kept in a separate component so that its state changes don't re-render the lobby. */
function BackgroundWork(inputs: Parameters<typeof useBackgroundWork>[0]) {
  useBackgroundWork(inputs);
  return <SSEListener />;
}
