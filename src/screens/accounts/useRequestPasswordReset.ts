import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert} from '@/navigation';
import {useAuthenticationService, useConfigService} from '@/services';
import {useOperation} from '@/utils';

import {codeLengthIn} from './codeLength';
import {forgetSent} from './sendOnce';

/** Has the code for a new password sent by e-mail; the reply tells how long it is. */
export function useRequestPasswordReset() {
  const authenticationService = useAuthenticationService();
  const configService = useConfigService();
  return useOperation({
    requestPasswordReset: async ({emailAddress}: {emailAddress: string}) => {
      const length = codeLengthIn(await authenticationService.requestPasswordReset({emailAddress}));
      // Codes are short: this one may be the same as the last.
      forgetSent();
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
