import {useState} from 'react';

import {showFailure, startAttempt, useNavigation} from '@/app/navigation';
import {t} from '@/i18n';
import type {ScreenProps} from '@/platform/navigation/types';
import {EmailInput} from '@/screens/shared/EmailInput';
import {FormModal} from '@/screens/shared/FormModal';
import {selectUserEmail, useReduxSelector} from '@/store';
import {validateEmail} from '@/utils';

import {useCheckEmail} from '../useCheckEmail';
import {useUpdateEmail} from '../useUpdateEmail';

export function AddEmail({componentId}: ScreenProps) {
  const storedEmail = useReduxSelector(selectUserEmail);
  const [email, setEmail] = useState('');
  const {checkEmail, isLoading: isChecking} = useCheckEmail();
  const {updateEmail, isLoading: isSaving} = useUpdateEmail();
  const {dismissModal, whileHere} = useNavigation(componentId);

  const isReady = validateEmail(email);
  const isLoading = isChecking || isSaving;

  const save = async () => {
    if (!isReady || isLoading) return;
    startAttempt();

    const check = await whileHere(checkEmail({email}));
    if (check.error) return showFailure(check.error);
    if (check.exists) {
      const reason = email === storedEmail ? 'emailNotChanged' : 'duplicateEmail';
      return showFailure({errorCode: `localErrors.${reason}`}, {additionalOptions: {email}});
    }

    const {error} = await updateEmail(email);
    if (error) return showFailure(error);
    void dismissModal();
  };

  return (
    <FormModal
      componentId={componentId}
      title="profile.add.email.header"
      body="profile.add.email.body"
      label="profile.add.email.placeholder"
      button="profile.add.email.button"
      isReady={isReady}
      isLoading={isLoading}
      onSubmit={save}
    >
      <EmailInput
        accessibilityLabel={t('profile.add.email.placeholder')}
        value={email}
        onChangeText={setEmail}
        error={Boolean(email) && !isReady}
        returnKeyType="done"
      />
    </FormModal>
  );
}
