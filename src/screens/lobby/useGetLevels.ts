import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useClientBackendService} from '@/services';
import {selectLoadedBalances, getSignedInUserId, useAppDispatch, useReduxSelector} from '@/store';
import {setUserLevels} from '@/store/loyalty';
import {createRequestOrder, useOnChange, useOperation} from '@/utils';

/** In milliseconds. */
const debounceTime = 1000;

/** Prevents a stale response from undoing a level-up. */
const startRequest = createRequestOrder();

/** Fetches the player's loyalty levels on demand and when they may have changed. */
export function useGetLevels() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const operation = useOperation({
    getLevels: async () => {
      const request = startRequest();
      const userId = getSignedInUserId();
      const {global, gameLevels = [], boostedXP = false} = await clientBackendService.getUserLevels({userId});
      if (!request.accept()) return;
      const levelsById = Object.fromEntries(gameLevels.map(level => [level._id, level]));
      dispatch(setUserLevels({global, gameLevels: levelsById, boostedXP}));
    },
  });

  const {refetch, refetchDebounced} = useRefetch(operation.getLevels, {
    refetchWhenHidden: true,
    debounceTime,
  });
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', refetchDebounced);
  // Entries and wins earn loyalty points and change the balance. Refetch whenever the balance changes, in case the
  // event was lost.
  useOnChange(useReduxSelector(selectLoadedBalances), refetchDebounced);

  return Object.assign(operation, {refetchLevels: refetch});
}
