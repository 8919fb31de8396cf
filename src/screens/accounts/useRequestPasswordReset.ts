import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert} from '@/navigation';
import {useAuthenticationService, useConfigService} from '@/services';
import {useOperation} from '@/utils';

import {getCodeLength} from './getCodeLength';
import {clearSentRequest} from './sendOnce';

/** Requests a password reset code by email. */
export function useRequestPasswordReset() {
  const authenticationService = useAuthenticationService();
  const configService = useConfigService();
  return useOperation({
    requestPasswordReset: async ({emailAddress}: {emailAddress: string}) => {
      const response = await authenticationService.requestPasswordReset({emailAddress});
      // Lets `sendOnce` submit the new code even if it's the same as an old one.
      clearSentRequest();
      const isGmailSlow = configService.getValue('defaults.featureFlags.warnGmailPasswordReset');
      if (isGmailSlow && emailAddress.toLowerCase().includes('gmail')) {
        showNagAlert({
          type: NagAlertTypes.WARNING,
          i18nKey: 'errorMessaging.customErrors.gmailWarning.content',
          autoDismiss: false,
        });
      }
      return {length: getCodeLength(response)};
    },
  });
}
