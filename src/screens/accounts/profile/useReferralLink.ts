import {useUserService} from '@/services';
import {selectReferralLink, store, useAppDispatch} from '@/store';
import {setReferralLink} from '@/store/settings';

/** The player's own link for friends; the backend makes it once, the device keeps it until the log-out. */
export function useReferralLink() {
  const userService = useUserService();
  const dispatch = useAppDispatch();

  const getStoredLink = () => selectReferralLink(store.getState());

  const fetchLink = async () => {
    const {link} = await userService.getReferralLink();
    if (!link) throw new Error('The reply has no link');
    dispatch(setReferralLink({url: link}));
    return link;
  };

  return {getStoredLink, fetchLink};
}
