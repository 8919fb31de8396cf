import {NagAlertTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {createPageGuard, showFailure} from '@/navigation';
import {shareSheet} from '@/platform/shareSheet';
import {viewCapture, type ViewReference} from '@/platform/viewCapture';
import type {ContestEntry} from '@/services/records';
import {handleNetworkError, reportError} from '@/utils';

import {useReferralLink} from './useReferralLink';

const messageKeys: {[indicator: string]: string | undefined} = {
  none: 'entries.share.openMessage',
  win: 'entries.share.winMessage',
  redemptionWin: 'entries.share.redemptionMessage',
  lose: 'entries.share.loseMessage',
  canceled: 'entries.share.canceledMessage',
};

type SharedEntry = Pick<ContestEntry, 'indicator'> & {entryRef: ViewReference};

async function openShareSheet({indicator, entryRef}: SharedEntry, url: string) {
  let image: string | undefined;
  try {
    image = await viewCapture.capture(entryRef);
  } catch (cause) {
    // Continue and share the entry without an image.
    reportError(cause);
  }
  await shareSheet.open({
    message: t(messageKeys[indicator] ?? 'entries.share.liveMessage', {url}),
    image,
  });
}

/** Opens the share sheet with an image of an entry and the player's referral link. */
export function useSharePick() {
  const {getStoredLink, fetchLink} = useReferralLink();

  const sharePickMessage = async (entry: SharedEntry) => {
    const page = createPageGuard();
    try {
      const url = getStoredLink() || (await fetchLink());
      // Don't wait for the share sheet to close. The player may leave it open for a long time.
      if (page.isStillOnTop()) openShareSheet(entry, url).catch(reportError);
    } catch (cause) {
      const {error} = handleNetworkError(cause);
      if (page.isStillOnTop())
        showFailure(error, {type: NagAlertTypes.WARNING, i18nKey: 'profile.refer.error'});
    }
  };

  return {sharePickMessage};
}
