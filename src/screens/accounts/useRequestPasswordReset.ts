import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert} from '@/navigation';
import {useAuthenticationService, useConfigService} from '@/services';
import {useOperation} from '@/utils';

import {getCodeLength} from './codeLength';
import {clearSentRequest} from './sendOnce';

/** Has the code for a new password sent by e-mail; the reply tells how long it is. */
export function useRequestPasswordReset() {
  const authenticationService = useAuthenticationService();
  const configService = useConfigService();
  return useOperation({
    requestPasswordReset: async ({emailAddress}: {emailAddress: string}) => {
      const length = getCodeLength(await authenticationService.requestPasswordReset({emailAddress}));
      // Codes are short: this one may be the same as the last.
      clearSentRequest();
      const arrivesLate = configService.getValue('defaults.featureFlags.warnGmailPasswordReset');
      if (arrivesLate && emailAddress.toLowerCase().includes('gmail')) {
        showNagAlert({
          type: NagAlertTypes.WARNING,
          i18nKey: 'errorMessaging.customErrors.gmailWarning.content',
          autoDismiss: false,
        });
      }
      return {length};
    },
  });
}
