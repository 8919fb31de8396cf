import {useState} from 'react';

import {NagAlertTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {showFailure} from '@/navigation';
import {shareSheet} from '@/platform/shareSheet';
import {handleNetworkError, useOneAtATime} from '@/utils';

import {useReferralLink} from './useReferralLink';

const invite = (url: string) => shareSheet.open({message: t('profile.refer.body', {url})});

/** Lets players invite their friends. */
export function useShareFriendReferral() {
  const {getStoredLink, fetchLink} = useReferralLink();
  const [isReferLinkLoading, setIsReferLinkLoading] = useState(false);
  const {oneAtATime} = useOneAtATime();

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
    try {
      await invite(await fetchLink());
    } catch (cause) {
      const {error} = handleNetworkError(cause);
      showFailure(error, {type: NagAlertTypes.WARNING, i18nKey: 'profile.refer.error'});
    } finally {
      setIsReferLinkLoading(false);
    }
    return undefined;
  };

  /** A press while the sheet is rising would open a second one. */
  const shareFriendReferral = () => oneAtATime(share);
  return {shareFriendReferral, isReferLinkLoading};
}
