/*
 * Shares the player's referral link, taking the stored one if possible and fetching it otherwise.
 * Only the fetch sets the loading flag and needs the page guard, because the player can move to
 * another screen meanwhile. The whole flow runs inside `runIfNotBusy`.
 */
import {useState} from 'react';

import {NagAlertTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {createPageGuard, showFailure} from '@/navigation';
import {shareSheet} from '@/platform/shareSheet';
import {handleNetworkError, useRunIfNotBusy} from '@/utils';

import {useReferralLink} from './useReferralLink';

const openInvitationSheet = (url: string) => shareSheet.open({message: t('profile.refer.body', {url})});

/** Opens the share sheet with an invitation and the player's referral link. */
export function useShareFriendReferral() {
  const {getStoredLink, fetchLink} = useReferralLink();
  const [isReferLinkLoading, setIsReferLinkLoading] = useState(false);
  const {runIfNotBusy} = useRunIfNotBusy();

  const share = async () => {
    const storedLink = getStoredLink();
    // Both branches inside return, so a failure to share a stored link never leads to a fetch.
    if (storedLink) {
      try {
        await openInvitationSheet(storedLink);
        return {error: null};
      } catch (cause) {
        return handleNetworkError(cause);
      }
    }

    setIsReferLinkLoading(true);
    // Created before the fetch, so that it refers to the screen on which the player tapped.
    const page = createPageGuard();
    try {
      const link = await fetchLink();
      // Don't open the share sheet over another screen.
      if (page.isStillOnTop()) await openInvitationSheet(link);
    } catch (cause) {
      const {error} = handleNetworkError(cause);
      if (page.isStillOnTop())
        showFailure(error, {type: NagAlertTypes.WARNING, i18nKey: 'profile.refer.error'});
    } finally {
      // Needed after failures as well, or the invite row would stay disabled.
      setIsReferLinkLoading(false);
    }
    return undefined;
  };

  const shareFriendReferral = () => runIfNotBusy(share);
  return {shareFriendReferral, isReferLinkLoading};
}
