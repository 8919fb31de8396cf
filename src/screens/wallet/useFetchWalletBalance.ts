import {useClientBackendService} from '@/services';
import {signedInUserId, useAppDispatch} from '@/store';
import {setUserBalance} from '@/store/user';
import {createReplyOrder, sleep, useOperation} from '@/utils';

const secondTry = 1000;
/** Many screens read the one balance. */
const beginRead = createReplyOrder();

/** Reads a player's balance into the store, from where every screen shows it. */
export function useFetchWalletBalance() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const read = async (userId = signedInUserId()) => {
    const turn = beginRead();
    const balance = await clientBackendService.getUserBalance({userId});
    if (turn.isLate()) return;
    turn.use();
    dispatch(setUserBalance(balance));
  };
  return useOperation({
    fetchWalletBalance: read,
    /** For after a payment, which the old balance would deny: a read that fails is tried once more. */
    reloadWalletBalance: () =>
      read().catch(async () => {
        await sleep(secondTry);
        await read();
      }),
  });
}
