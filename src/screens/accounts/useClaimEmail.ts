import {useRef} from 'react';

import {useNavigation} from '@/navigation';
import type {OperationError} from '@/utils';

import {useCheckEmail} from './useCheckEmail';
import {useUpdateEmail} from './useUpdateEmail';

type ClaimEmailError = OperationError | {errorCode: string};

/** Changes the signed-in player's email address if no account uses the new one yet. */
export function useClaimEmail() {
  const {checkEmail, isLoading: isChecking} = useCheckEmail();
  const {updateEmail, isLoading: isSaving} = useUpdateEmail();
  const {resumeIfCurrentPage} = useNavigation();
  const lastSubmittedEmail = useRef('');

  const claimEmail = async (email: string): Promise<{error?: ClaimEmailError | null}> => {
    // Skips the check for a retry. The first request may have saved the address although its response was lost, and the
    // check would then report it as taken.
    const isRetry = email === lastSubmittedEmail.current;
    if (!isRetry) {
      const {error, exists} = await resumeIfCurrentPage(checkEmail({email}));
      if (error) return {error};
      if (exists) return {error: {errorCode: 'localErrors.duplicateEmail'}};
    }
    lastSubmittedEmail.current = email;
    return updateEmail(email);
  };

  return {claimEmail, isLoading: isChecking || isSaving};
}
