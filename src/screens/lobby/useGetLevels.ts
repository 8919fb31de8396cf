import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useRenewal} from '@/screens/shared/useRenewal';
import {useClientBackendService} from '@/services';
import {signedInUserId, useAppDispatch} from '@/store';
import {setUserLevels} from '@/store/loyalty';
import {createReplyOrder, useOperation} from '@/utils';

const quietTime = 1000;
/** A level that was reached is not lost again to a slow reply. */
const beginRead = createReplyOrder();

/** Loads the player's loyalty levels, and loads them again once the backend has told that they change. */
export function useGetLevels() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const operation = useOperation({
    getLevels: async () => {
      const turn = beginRead();
      const userId = signedInUserId();
      const {global, gameLevels = [], boostedXP = false} = await clientBackendService.getUserLevels({userId});
      if (!turn.use()) return;
      const levelsById = Object.fromEntries(gameLevels.map(level => [level._id, level]));
      dispatch(setUserLevels({global, gameLevels: levelsById, boostedXP}));
    },
  });

  const {renew, renewSoon} = useRenewal(operation.getLevels, {isSeenElsewhere: true, quietTime});
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', renewSoon);

  return Object.assign(operation, {renewLevels: renew});
}
