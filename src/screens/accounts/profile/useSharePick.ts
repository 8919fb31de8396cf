import {NagAlertTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {createPageGuard, showFailure} from '@/navigation';
import {shareSheet} from '@/platform/shareSheet';
import {viewCapture, type ViewReference} from '@/platform/viewCapture';
import type {ContestEntry} from '@/services/records';
import {handleNetworkError, recordFailure} from '@/utils';

import {useReferralLink} from './useReferralLink';

const messages: {[indicator: string]: string | undefined} = {
  none: 'entries.share.openMessage',
  win: 'entries.share.winMessage',
  redemptionWin: 'entries.share.redemptionMessage',
  lose: 'entries.share.loseMessage',
  canceled: 'entries.share.canceledMessage',
};

type SharedEntry = Pick<ContestEntry, 'indicator'> & {entryRef: ViewReference};

async function share({indicator, entryRef}: SharedEntry, url: string) {
  let picture: string | undefined;
  try {
    picture = await viewCapture.capture(entryRef);
  } catch (cause) {
    // The message and the link say enough without it.
    recordFailure(cause);
  }
  await shareSheet.open({
    message: t(messages[indicator] ?? 'entries.share.liveMessage', {url}),
    image: picture,
  });
}

/** Lets players show an entry to others, as a picture with their own link. */
export function useSharePick() {
  const {getStoredLink, fetchLink} = useReferralLink();

  const sharePickMessage = async (entry: SharedEntry) => {
    const page = createPageGuard();
    try {
      const url = getStoredLink() || (await fetchLink());
      // Only the link is waited for; a sheet may stay open for long.
      if (page.isStillThere()) share(entry, url).catch(recordFailure);
    } catch (cause) {
      const {error} = handleNetworkError(cause);
      if (page.isStillThere())
        showFailure(error, {type: NagAlertTypes.WARNING, i18nKey: 'profile.refer.error'});
    }
  };

  return {sharePickMessage};
}
