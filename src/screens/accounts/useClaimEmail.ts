import {useRef} from 'react';

import {useNavigation} from '@/navigation';
import type {OperationError} from '@/utils';

import {useCheckEmail} from './useCheckEmail';
import {useUpdateEmail} from './useUpdateEmail';

type ClaimEmailError = OperationError | {errorCode: string};

/** Changes the player's email address, unless the new one is already taken. */
export function useClaimEmail() {
  const {checkEmail, isLoading: isChecking} = useCheckEmail();
  const {updateEmail, isLoading: isSaving} = useUpdateEmail();
  const {resumeIfCurrentPage} = useNavigation();
  const lastSubmittedEmail = useRef('');

  const claimEmail = async (email: string): Promise<{error?: ClaimEmailError | null}> => {
    // Skip the check on a retry. If the first request succeeded but its response was lost, the check would report the
    // address as taken.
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
