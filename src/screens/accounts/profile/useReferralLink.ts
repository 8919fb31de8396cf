/*
 * Gives callers the referral link in two steps: read the stored one, and fetch a new one only if
 * there is none.
 */
import {useUserService} from '@/services';
import {selectReferralLink, store, useAppDispatch} from '@/store';
import {setReferralLink} from '@/store/settings';

/** Fetches the player's referral link and stores it until logout. */
export function useReferralLink() {
  const userService = useUserService();
  const dispatch = useAppDispatch();

  // Reads the store when called, not when rendered, so it also finds a link stored since the last
  // render.
  const getStoredLink = () => selectReferralLink(store.getState());

  const fetchLink = async () => {
    const {link} = await userService.getReferralLink();
    if (!link) throw new Error('The response contains no referral link');
    dispatch(setReferralLink({url: link}));
    return link;
  };

  return {getStoredLink, fetchLink};
}
