import {useState} from 'react';
import {Keyboard} from 'react-native';

import {showNagAlert, useNavigation} from '@/app/navigation';
import {NAVIGATION_SCREENS} from '@/constants';
import {t} from '@/i18n';
import type {ScreenProps} from '@/platform/navigation/types';
import {selectUserEmail, useReduxSelector} from '@/store';
import {getNagAlertMessage, validateEmail} from '@/utils';

import {EmailInput} from '../onboarding/EmailInput';
import {useCheckEmail} from '../useCheckEmail';
import {useUpdateEmail} from '../useUpdateEmail';
import {EditPage} from './EditPage';

const refuse = (reason: string, additionalOptions = {}) =>
  showNagAlert(getNagAlertMessage({error: {errorCode: `localErrors.${reason}`}, additionalOptions}));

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
    Keyboard.dismiss();

    const check = await whileHere(checkEmail({email}));
    if (check.error) return showNagAlert(getNagAlertMessage({error: check.error}));
    if (check.exists) {
      return email === storedEmail ? refuse('emailNotChanged', {email}) : refuse('duplicateEmail');
    }

    const {error} = await updateEmail(email);
    if (error) return showNagAlert(getNagAlertMessage({error}));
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
