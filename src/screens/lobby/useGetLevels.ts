import {useState} from 'react';

import {firebaseEventEmitter} from '@/realtime/emitters';
import {useEmitterListener} from '@/realtime/useEmitterListener';
import {useClientBackendService} from '@/services';
import {selectUserId, store, useAppDispatch} from '@/store';
import {setUserLevels} from '@/store/loyalty';
import {handleNetworkError} from '@/utils/errors';
import {useDebounced} from '@/utils/useDebounced';

const quietTime = 1000;

/** Loads the player's loyalty levels, and loads them again once the backend has told that they change. */
export function useGetLevels() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const [isLoading, setIsLoading] = useState(false);

  const getLevels = async () => {
    setIsLoading(true);
    try {
      const userId = selectUserId(store.getState());
      const {global, gameLevels = [], boostedXP = false} = await clientBackendService.getUserLevels({userId});
      dispatch(
        setUserLevels({
          global,
          gameLevels: Object.fromEntries(gameLevels.map(level => [level._id, level])),
          boostedXP,
        }),
      );
      return undefined;
    } catch (cause) {
      return handleNetworkError(cause);
    } finally {
      setIsLoading(false);
    }
  };

  useEmitterListener(
    firebaseEventEmitter,
    'loyaltyUserChanged',
    useDebounced(() => void getLevels(), quietTime),
  );

  return {getLevels, isLoading};
}
