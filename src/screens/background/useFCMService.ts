import {useEffect} from 'react';

import {useAppDispatch, useIsSignedIn} from '@/store';

import {FCMService} from './FCMService';

/** Registers the device for push notifications while the player is signed in. */
export function useFCMService() {
  const dispatch = useAppDispatch();
  const isSignedIn = useIsSignedIn();

  useEffect(() => {
    if (!isSignedIn) return;
    const initialization = FCMService.getInstance().initialize(dispatch);
    return () => void initialization.then(unsubscribe => unsubscribe());
  }, [isSignedIn, dispatch]);
}
