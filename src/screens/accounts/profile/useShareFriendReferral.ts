import {useState} from 'react';

import {NagAlertTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {createPageGuard, showFailure} from '@/navigation';
import {shareSheet} from '@/platform/shareSheet';
import {handleNetworkError, useRunIfNotBusy} from '@/utils';

import {useReferralLink} from './useReferralLink';

const invite = (url: string) => shareSheet.open({message: t('profile.refer.body', {url})});

/** Lets players invite their friends. */
export function useShareFriendReferral() {
  const {getStoredLink, fetchLink} = useReferralLink();
  const [isReferLinkLoading, setIsReferLinkLoading] = useState(false);
  const {runIfNotBusy} = useRunIfNotBusy();

  const share = async () => {
    const storedLink = getStoredLink();
    if (storedLink) {
      try {
        await invite(storedLink);
        return {error: null};
      } catch (cause) {
        return handleNetworkError(cause);
      }
    }

    setIsReferLinkLoading(true);
    const page = createPageGuard();
    try {
      const link = await fetchLink();
      // Who has gone on to something else would find the sheet over it.
      if (page.isStillThere()) await invite(link);
    } catch (cause) {
      const {error} = handleNetworkError(cause);
      if (page.isStillThere())
        showFailure(error, {type: NagAlertTypes.WARNING, i18nKey: 'profile.refer.error'});
    } finally {
      setIsReferLinkLoading(false);
    }
    return undefined;
  };

  /** A press while the sheet is rising would open a second one. */
  const shareFriendReferral = () => runIfNotBusy(share);
  return {shareFriendReferral, isReferLinkLoading};
}
