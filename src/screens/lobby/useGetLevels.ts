import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useClientBackendService} from '@/services';
import {signedInUserId, useAppDispatch} from '@/store';
import {setUserLevels} from '@/store/loyalty';
import {type Outcome, useDebounced, useRequest} from '@/utils';

const quietTime = 1000;

/** Loads the player's loyalty levels, and loads them again once the backend has told that they change. */
export function useGetLevels() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const {request, isLoading} = useRequest();

  const getLevels = (): Promise<Outcome> =>
    request(async () => {
      const userId = signedInUserId();
      const {global, gameLevels = [], boostedXP = false} = await clientBackendService.getUserLevels({userId});
      if (signedInUserId() === userId) {
        const levelsById = Object.fromEntries(gameLevels.map(level => [level._id, level]));
        dispatch(setUserLevels({global, gameLevels: levelsById, boostedXP}));
      }
      return {error: null};
    });

  useEmitterListener(
    firebaseEventEmitter,
    'loyaltyUserChanged',
    useDebounced(() => void getLevels(), quietTime),
  );

  return {getLevels, isLoading};
}
