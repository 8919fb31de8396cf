import {useState} from 'react';

import {t} from '@/i18n';
import {showFailure, useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {EmailInput} from '@/screens/shared/EmailInput';
import {FormModal} from '@/screens/shared/FormModal';
import {selectUserEmail, useReduxSelector} from '@/store';
import {validateEmail} from '@/utils';

import {useClaimEmail} from '../useClaimEmail';

export function AddEmail({componentId}: ScreenProps) {
  const storedEmail = useReduxSelector(selectUserEmail);
  const [email, setEmail] = useState('');
  const {claimEmail, isLoading} = useClaimEmail();
  const {dismissModal} = useNavigation(componentId);

  const isReady = validateEmail(email);

  const save = async () => {
    if (!isReady || isLoading) return;
    if (email === storedEmail) {
      return showFailure({errorCode: 'localErrors.emailNotChanged'}, {additionalOptions: {email}});
    }
    const {error} = await claimEmail(email);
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
