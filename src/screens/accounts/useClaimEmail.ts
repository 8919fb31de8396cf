import {useRef} from 'react';

import {useNavigation} from '@/navigation';
import type {OperationError} from '@/utils';

import {useCheckEmail} from './useCheckEmail';
import {useUpdateEmail} from './useUpdateEmail';

type Refusal = OperationError | {errorCode: string};

/** Gives the signed-in player an address that nobody else has. */
export function useClaimEmail() {
  const {checkEmail, isLoading: isChecking} = useCheckEmail();
  const {updateEmail, isLoading: isSaving} = useUpdateEmail();
  const {resumeIfCurrentPage} = useNavigation();
  /** If only the reply to saving it got lost, the address is in use by now, but by this player. */
  const lastTried = useRef('');

  const claimEmail = async (email: string): Promise<{error?: Refusal | null}> => {
    if (email !== lastTried.current) {
      const {error, exists} = await resumeIfCurrentPage(checkEmail({email}));
      if (error) return {error};
      if (exists) return {error: {errorCode: 'localErrors.duplicateEmail'}};
    }
    lastTried.current = email;
    return updateEmail(email);
  };

  return {claimEmail, isLoading: isChecking || isSaving};
}
