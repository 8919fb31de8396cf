import {useState} from 'react';

import {showFailure, startAttempt, useNavigation} from '@/app/navigation';
import {NAVIGATION_SCREENS} from '@/constants';
import {t} from '@/i18n';
import type {ScreenProps} from '@/platform/navigation/types';
import {EmailInput} from '@/screens/shared/EmailInput';
import {selectUserEmail, useReduxSelector} from '@/store';
import {validateEmail} from '@/utils';

import {useCheckEmail} from '../useCheckEmail';
import {useUpdateEmail} from '../useUpdateEmail';
import {EditPage} from './EditPage';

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
    <EditPage
      componentId={componentId}
      texts="add.email"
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
    </EditPage>
  );
}
AddEmail.screenName = NAVIGATION_SCREENS.PROFILE.ADD_EMAIL;
