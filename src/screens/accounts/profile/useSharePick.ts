import {showFailure} from '@/app/navigation';
import {EntryIndicator, NagAlertTypes} from '@/constants';
import {t} from '@/i18n';
import {shareSheet} from '@/platform/shareSheet';
import {viewCapture, type ViewReference} from '@/platform/viewCapture';
import {handleNetworkError} from '@/utils';

import {useReferralLink} from './useReferralLink';

const messages: {[indicator in EntryIndicator]?: string} = {
  [EntryIndicator.none]: 'entries.share.openMessage',
  [EntryIndicator.win]: 'entries.share.winMessage',
  [EntryIndicator.redemptionWin]: 'entries.share.redemptionMessage',
  [EntryIndicator.lose]: 'entries.share.loseMessage',
  [EntryIndicator.canceled]: 'entries.share.canceledMessage',
};

async function share(
  {indicator, entryRef}: {indicator: EntryIndicator; entryRef: ViewReference},
  url: string,
) {
  const picture = await viewCapture.capture(entryRef);
  await shareSheet.open({message: t(messages[indicator] ?? 'entries.share.liveMessage', {url}), picture});
}

/** Lets players show an entry to others, as a picture with their own link. */
export function useSharePick() {
  const {getStoredLink, fetchLink} = useReferralLink();

  const sharePickMessage = async (entry: {indicator: EntryIndicator; entryRef: ViewReference}) => {
    try {
      const url = getStoredLink() || (await fetchLink());
      // Only the link is waited for; a sheet may stay open for long.
      share(entry, url).catch(() => {});
    } catch (cause) {
      const {error} = handleNetworkError(cause);
      showFailure(error, {type: NagAlertTypes.WARNING, i18nKey: 'profile.refer.error'});
    }
  };

  return {sharePickMessage};
}
