import {useEffect} from 'react';

import {useAppDispatch, useIsSignedIn} from '@/store';

import {FCMService} from './FCMService';

/** Notifications reach the player on this device while they are signed in and the screen is mounted. */
export function useFCMService() {
  const dispatch = useAppDispatch();
  const isSignedIn = useIsSignedIn();

  useEffect(() => {
    if (!isSignedIn) return;
    const release = FCMService.getInstance().initialize(dispatch);
    return () => void release.then(end => end());
  }, [isSignedIn, dispatch]);
}
