import {useState} from 'react';
import {View} from 'react-native';

import {contrastingBarStyle, ModalHeader, PhoneInput} from '@/components';
import {VerificationIntents} from '@/constants/accounts';
import {t} from '@/i18n';
import {showFailure, useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {FormModal} from '@/screens/shared/FormModal';
import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import {selectRegistration, useAppDispatch, useFreezeScreen, useReduxSelector} from '@/store';
import {resetRegistration, setPhoneNumber} from '@/store/registration';
import {setPhone} from '@/store/user';
import {COLORS} from '@/theme';
import {validatePhoneNumber} from '@/utils';

import {VerifyPhoneCode} from '../onboarding/VerifyPhoneCode';
import {useRequestPhoneCode} from '../useRequestPhoneCode';
import {useUpdateUserConsent} from '../useUpdateUserConsent';

const intent = VerificationIntents.ADD_NUMBER_TO_ACCOUNT;
const codeScreenStyle = {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND};

/** Asks for a phone number, then for the code sent to it. */
export function AddPhoneNumber({componentId}: ScreenProps) {
  const {phoneNumber, marketingPhoneConsent} = useReduxSelector(selectRegistration);
  const [sentCode, setSentCode] = useState<{length?: number}>();
  const {requestPhoneCode, isLoading} = useRequestPhoneCode();
  const {updatePhoneConsent} = useUpdateUserConsent();
  const {dismissModal, resumeIfCurrentPage} = useNavigation(componentId);
  const dispatch = useAppDispatch();
  const isReady = validatePhoneNumber(phoneNumber);

  const requestCode = async () => {
    if (!isReady || isLoading) return;
    const {error, length} = await resumeIfCurrentPage(requestPhoneCode({phoneNumber, intent}));
    if (error) showFailure(error);
    else setSentCode({length});
  };

  const changeNumber = () => {
    dispatch(setPhoneNumber({phoneNumber: ''}));
    setSentCode(undefined);
  };

  const freezeScreen = useFreezeScreen();
  const storePhoneAndClose = () => {
    freezeScreen();
    void fetchWithRetry(() => updatePhoneConsent(marketingPhoneConsent));
    dispatch(resetRegistration());
    dispatch(setPhone({phone: phoneNumber, verified: true}));
    void dismissModal();
  };

  if (sentCode) {
    return (
      <View style={codeScreenStyle}>
        <ModalHeader componentId={componentId} barStyle={contrastingBarStyle} />
        <VerifyPhoneCode
          hasAccount
          codeLength={sentCode.length}
          intent={intent}
          onChangeNumber={changeNumber}
          onSuccess={storePhoneAndClose}
        />
      </View>
    );
  }
  return (
    <FormModal
      componentId={componentId}
      title="profile.add.phoneNumber.header"
      body="profile.add.phoneNumber.body"
      label="profile.add.phoneNumber.placeholder"
      button="profile.add.phoneNumber.button"
      isReady={isReady}
      isLoading={isLoading}
      onSubmit={requestCode}
    >
      <PhoneInput
        accessibilityLabel={t('profile.add.phoneNumber.placeholder')}
        value={phoneNumber}
        onChangeText={digits => dispatch(setPhoneNumber({phoneNumber: digits}))}
        error={Boolean(phoneNumber) && !isReady}
      />
    </FormModal>
  );
}
