import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert} from '@/navigation';
import {useAuthenticationService, useConfigService} from '@/services';
import {useOperation} from '@/utils';

import {getCodeLength} from './getCodeLength';
import {clearSentRequest} from './sendOnce';

/** Requests an email with a code to reset the password. Returns the length of the code if the response contains it. */
export function useRequestPasswordReset() {
  const authenticationService = useAuthenticationService();
  const configService = useConfigService();
  return useOperation({
    requestPasswordReset: async ({emailAddress}: {emailAddress: string}) => {
      const response = await authenticationService.requestPasswordReset({emailAddress});
      // The new code can equal a used one, which `sendOnce` would otherwise not send again.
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
