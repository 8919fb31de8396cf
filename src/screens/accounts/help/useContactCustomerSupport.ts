import {SupportMethods} from '@/constants/accounts';
import {ContentTypes} from '@/constants/remoteConfig';
import {t} from '@/i18n';
import {showFailure} from '@/navigation';
import {links} from '@/platform/links';
import {liveChat} from '@/platform/liveChat';
import {navigation} from '@/platform/navigation';
import {useConfigService, useGoogleAnalyticsService} from '@/services';
import {selectUserUsername, useReduxSelector} from '@/store';
import {recordFailure} from '@/utils';

/** The ways to reach our support. */
export function useContactCustomerSupport() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const supportEmail = useConfigService().getUrl(ContentTypes.SUPPORT_EMAIL);
  const username = useReduxSelector(selectUserUsername) ?? '';

  /** The chat would open beneath a modal; the one that is named goes first. */
  const intercomLiveChat = async (componentId?: string) => {
    try {
      if (componentId) await navigation.dismissModal(componentId);
      await liveChat.open();
    } catch (cause) {
      recordFailure(cause);
      // Its title says no more than "Error".
      showFailure(null, {i18nKey: 'errorMessaging.localErrors.supportUnavailable.content'});
    }
    void googleAnalyticsService.logContactSupport(SupportMethods.INTERCOM);
  };

  const emailSupport = async () => {
    try {
      if (!supportEmail) throw new Error('No support address is configured');
      // The subject has blanks, which some systems refuse.
      await links.open(encodeURI(t('helpCenter.contact.emailButton', {supportEmail, username})));
    } catch (cause) {
      recordFailure(cause);
      showFailure(null, {i18nKey: 'helpCenter.contact.mailToError'});
    }
    void googleAnalyticsService.logContactSupport(SupportMethods.EMAIL);
  };

  return {intercomLiveChat, emailSupport};
}
