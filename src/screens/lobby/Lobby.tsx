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

/** Where every visit begins. What lives as long as the tabs do lives here. */
export function Lobby({componentId}: ScreenProps) {
  useNavigationListener();
  const loads = useLoadAppData();
  useNetInfo();
  return (
    <>
      <BackgroundWork {...loads} />
      <NavigationHeader componentId={componentId} isPrimary style={styles.screen}>
        <LobbyInner componentId={componentId} {...loads} />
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
  const refresh = async () => {
    setIsRefreshing(true);
    const outcome = await fetchContestsLobby();
    setIsRefreshing(false);
    return outcome;
  };

  const isEmpty = !contests?.length;
  const list = {
    goToContest,
    onRefresh: refresh,
    header: (
      <ProductSelect overrides={{global: <></>}}>
        <LobbyHeroCarousel componentId={componentId} />
      </ProductSelect>
    ),
  };
  return (
    <View style={styles.content}>
      <UnAuthedOnboardingButtons />
      {isEmpty && !isLoadingGlobal && <NoContestsView onReload={() => void refresh()} />}
      {!isEmpty && (
        <ProductSelect overrides={{sports_tessel: <ContestSections {...list} />}}>
          <ContestGrid {...list} contests={contests} />
        </ProductSelect>
      )}
      <LoadingSpinner loading={isEmpty && (isLoadingGlobal || isRefreshing)} container={styles.loading} />
    </View>
  );
}

/** A component of its own, so that what it hears doesn't draw the lobby anew. */
function BackgroundWork(inputs: Parameters<typeof useBackgroundWork>[0]) {
  useBackgroundWork(inputs);
  return <SSEListener />;
}
