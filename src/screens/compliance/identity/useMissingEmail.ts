/*
 * Keeps the typed email, the outcome of saving it and the flags that a form needs to show the
 * field and enable its button. The field counts as missing only while neither the store nor this
 * hook knows of a saved address.
 */
import {useState} from 'react';

import {showFailure, useNavigation} from '@/navigation';
import {useClaimEmail} from '@/screens/accounts/useClaimEmail';
import {selectUserEmail, useReduxSelector} from '@/store';
import {validateEmail} from '@/utils';

export type MissingEmail = ReturnType<typeof useMissingEmail>;

/** Manages the email field for players without an email address. */
export function useMissingEmail() {
  const storedEmail = useReduxSelector(selectUserEmail);
  const [email, setEmail] = useState('');
  const [isSaved, setIsSaved] = useState(false);
  const [hasSaveFailed, setHasSaveFailed] = useState(false);
  const {claimEmail, isLoading} = useClaimEmail();
  const {resumeIfCurrentPage} = useNavigation();

  // `isSaved` ends the missing state after a successful request even if the store has no email
  // yet.
  const isMissing = !storedEmail && !isSaved;
  const isValid = validateEmail(email);

  const changeEmail = (text: string) => {
    setEmail(text);
    // After a failed save, the error stays until the text is a valid address again.
    if (validateEmail(text)) setHasSaveFailed(false);
  };

  /** Saves the typed email address if the player has none. Returns false if the request fails. */
  const saveEmail = async () => {
    if (!isMissing) return true;
    const {error} = await resumeIfCurrentPage(claimEmail(email));
    if (error) {
      setHasSaveFailed(true);
      showFailure(error);
      return false;
    }
    setIsSaved(true);
    return true;
  };

  return {
    isMissing,
    email,
    changeEmail,
    saveEmail,
    isReady: !isMissing || isValid,
    hasError: hasSaveFailed || (email !== '' && !isValid),
    isLoading,
  };
}
