/*
 * Shows the contest if the store holds its id, a reload button if the first request ended without
 * one, and a spinner until then. The response isn't used directly: the id comes from the store, so
 * a contest that is already stored appears at once while the request runs.
 */
import {useEffect, useState} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, ReloadPicks} from '@/components';
import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import {useGetPickEmLobby} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {selectPickEmLobby, useReduxSelector} from '@/store';

import {MultiLineContest} from './MultiLineContest';
import {styles} from './MultiLineContest.styles';

/** Pick'em tab with the current contest. */
export function PickEmLobby({componentId}: ScreenProps) {
  const {contestId, contestAdvertisement} = useReduxSelector(selectPickEmLobby) ?? {};
  const {refetchPickEmLobby} = useGetPickEmLobby();
  const [isFirstRequestDone, setIsFirstRequestDone] = useState(false);
  useEffect(() => {
    // Never set back to false, so a retry from the reload button keeps that button on screen
    // instead of returning to the spinner.
    void refetchPickEmLobby(1).then(() => setIsFirstRequestDone(true));
  }, [refetchPickEmLobby]);

  const renderContent = () => {
    if (contestId) {
      return <MultiLineContest contestId={contestId} contestAdvertisement={contestAdvertisement} />;
    }
    if (isFirstRequestDone) return <ReloadPicks onPress={() => refetchPickEmLobby(1)} />;
    return (
      <View style={styles.screen}>
        <LoadingSpinner loading />
      </View>
    );
  };
  return (
    <NavigationHeader componentId={componentId} style={styles.screen}>
      {renderContent()}
    </NavigationHeader>
  );
}
