import {SupportMethods} from '@/constants/accounts';
import {ContentTypes} from '@/constants/remoteConfig';
import {t} from '@/i18n';
import {showFailure} from '@/navigation';
import {links} from '@/platform/links';
import {liveChat} from '@/platform/liveChat';
import {navigation} from '@/platform/navigation';
import {useConfigService, useGoogleAnalyticsService} from '@/services';
import {selectUserUsername, useReduxSelector} from '@/store';
import {reportError} from '@/utils';

/** Returns functions that contact customer support by live chat or email. */
export function useContactCustomerSupport() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const supportEmail = useConfigService().getUrl(ContentTypes.SUPPORT_EMAIL);
  const username = useReduxSelector(selectUserUsername) ?? '';

  /** Pass the `componentId` of an open modal to close it first. Otherwise, the chat would open behind it. */
  const intercomLiveChat = async (componentId?: string) => {
    try {
      if (componentId) await navigation.dismissModal(componentId);
      await liveChat.open();
    } catch (cause) {
      reportError(cause);
      // Show the `content`, because the `title` of this message is just "Error".
      showFailure(null, {i18nKey: 'errorMessaging.localErrors.supportUnavailable.content'});
    }
    void googleAnalyticsService.logContactSupport(SupportMethods.INTERCOM);
  };

  const emailSupport = async () => {
    try {
      if (!supportEmail) throw new Error('The remote configuration contains no support email address');
      // Some devices reject URLs with spaces.
      await links.open(encodeURI(t('helpCenter.contact.emailButton', {supportEmail, username})));
    } catch (cause) {
      reportError(cause);
      showFailure(null, {i18nKey: 'helpCenter.contact.mailToError'});
    }
    void googleAnalyticsService.logContactSupport(SupportMethods.EMAIL);
  };

  return {intercomLiveChat, emailSupport};
}
