import {useRef, useState} from 'react';

import {showFailure, useNavigation} from '@/app/navigation';
import {useCheckEmail, useUpdateEmail} from '@/operations';
import {selectUserEmail, useReduxSelector} from '@/store';
import {validateEmail} from '@/utils';

export type MissingEmail = ReturnType<typeof useMissingEmail>;

/** Asks players without an address for one, and saves it once. */
export function useMissingEmail() {
  const storedEmail = useReduxSelector(selectUserEmail);
  const [email, setEmail] = useState('');
  const [isSaved, setIsSaved] = useState(false);
  const [isRefused, setIsRefused] = useState(false);
  /** Its reply may be what got lost, and then the address is taken by nobody else. */
  const lastTried = useRef('');
  const {checkEmail, isLoading: isChecking} = useCheckEmail();
  const {updateEmail, isLoading: isSaving} = useUpdateEmail();
  const {whileHere} = useNavigation();

  const isMissing = !storedEmail && !isSaved;
  const isAccepted = validateEmail(email);

  const change = (text: string) => {
    setEmail(text);
    if (validateEmail(text)) setIsRefused(false);
  };

  const refuse = (error: Parameters<typeof showFailure>[0]) => {
    setIsRefused(true);
    showFailure(error);
    return false;
  };

  /** Whether the player has an address now. */
  const save = async () => {
    if (!isMissing) return true;
    if (email !== lastTried.current) {
      const {error, exists} = await whileHere(checkEmail({email}));
      if (error) return refuse(error);
      if (exists) return refuse({errorCode: 'localErrors.duplicateEmail'});
    }
    lastTried.current = email;
    const {error} = await whileHere(updateEmail(email));
    if (error) return refuse(error);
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
    isLoading: isChecking || isSaving,
  };
}
