import {useState} from 'react';

import {showFailure, useNavigation} from '@/navigation';
import {useClaimEmail} from '@/screens/accounts/useClaimEmail';
import {selectUserEmail, useReduxSelector} from '@/store';
import {validateEmail} from '@/utils';

export type MissingEmail = ReturnType<typeof useMissingEmail>;

/** Asks players without an address for one, and saves it once. */
export function useMissingEmail() {
  const storedEmail = useReduxSelector(selectUserEmail);
  const [email, setEmail] = useState('');
  const [isSaved, setIsSaved] = useState(false);
  const [isRefused, setIsRefused] = useState(false);
  const {claimEmail, isLoading} = useClaimEmail();
  const {resumeIfCurrentPage} = useNavigation();

  const isMissing = !storedEmail && !isSaved;
  const isAccepted = validateEmail(email);

  const change = (text: string) => {
    setEmail(text);
    if (validateEmail(text)) setIsRefused(false);
  };

  /** Whether the player has an address now. */
  const save = async () => {
    if (!isMissing) return true;
    const {error} = await resumeIfCurrentPage(claimEmail(email));
    if (error) {
      setIsRefused(true);
      showFailure(error);
      return false;
    }
    setIsSaved(true);
    return true;
  };

  return {
    isMissing,
    email,
    change,
    save,
    isReady: !isMissing || isAccepted,
    isWrong: isRefused || (email !== '' && !isAccepted),
    isLoading,
  };
}
