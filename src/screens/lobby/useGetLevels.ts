import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useClientBackendService} from '@/services';
import {selectLoadedBalances, getSignedInUserId, useAppDispatch, useReduxSelector} from '@/store';
import {setUserLevels} from '@/store/loyalty';
import {createRequestOrder, useOnChange, useOperation} from '@/utils';

const quietTime = 1000;
/** A level that was reached is not lost again to a slow reply. */
const beginRead = createRequestOrder();

/** Loads the player's loyalty levels, and loads them again whenever they may have changed. */
export function useGetLevels() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const operation = useOperation({
    getLevels: async () => {
      const turn = beginRead();
      const userId = getSignedInUserId();
      const {global, gameLevels = [], boostedXP = false} = await clientBackendService.getUserLevels({userId});
      if (!turn.accept()) return;
      const levelsById = Object.fromEntries(gameLevels.map(level => [level._id, level]));
      dispatch(setUserLevels({global, gameLevels: levelsById, boostedXP}));
    },
  });

  const {refetch, refetchDebounced} = useRefetch(operation.getLevels, {
    refetchWhenHidden: true,
    debounceTime: quietTime,
  });
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', refetchDebounced);
  // What is played and won brings points, and the message that says so may never reach a phone.
  useOnChange(useReduxSelector(selectLoadedBalances), refetchDebounced);

  return Object.assign(operation, {refetchLevels: refetch});
}
