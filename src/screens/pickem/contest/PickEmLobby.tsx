import {useEffect, useState} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, ReloadPicks} from '@/components';
import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import {useGetPickEmLobby} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {selectPickEmLobby, useReduxSelector} from '@/store';

import {MultiLineContest} from './MultiLineContest';
import {styles} from './MultiLineContest.styles';

/** The tab of the pick'em game, with the contest that the backend names for it. */
export function PickEmLobby({componentId}: ScreenProps) {
  const {contestId, contestAdvertisement} = useReduxSelector(selectPickEmLobby) ?? {};
  const {refetchPickEmLobby} = useGetPickEmLobby();
  // Before the first answer there is nothing to try again.
  const [isAnswered, setIsAnswered] = useState(false);
  useEffect(() => void refetchPickEmLobby(1).then(() => setIsAnswered(true)), [refetchPickEmLobby]);

  return (
    <NavigationHeader componentId={componentId} style={styles.screen}>
      {contestId ? (
        <MultiLineContest contestId={contestId} contestAdvertisement={contestAdvertisement} />
      ) : isAnswered ? (
        <ReloadPicks onPress={() => refetchPickEmLobby(1)} />
      ) : (
        <View style={styles.screen}>
          <LoadingSpinner loading />
        </View>
      )}
    </NavigationHeader>
  );
}
