import {useLayoutEffect} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, ReloadPicks} from '@/components';
import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import {useGetPickEmLobby} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {selectPickEmLobby, useReduxSelector} from '@/store';

import {MultiLineContest} from './MultiLineContest';
import {themedStyles} from './MultiLineContest.styles';

const {styles} = themedStyles;

/** The tab of the pick'em game, with the contest that the backend names for it. */
export function PickEmLobby({componentId}: ScreenProps) {
  const {contestId, contestAdvertisement} = useReduxSelector(selectPickEmLobby) ?? {};
  const {fetchPickEmLobby, isLoading} = useGetPickEmLobby();
  // Asked before the first drawing, which would offer to try again otherwise.
  useLayoutEffect(() => void fetchPickEmLobby(), [fetchPickEmLobby]);

  return (
    <NavigationHeader componentId={componentId} style={styles.screen}>
      {contestId ? (
        <MultiLineContest contestId={contestId} contestAdvertisement={contestAdvertisement} />
      ) : isLoading ? (
        <View style={styles.screen}>
          <LoadingSpinner loading />
        </View>
      ) : (
        <ReloadPicks onPress={() => void fetchPickEmLobby()} />
      )}
    </NavigationHeader>
  );
}
