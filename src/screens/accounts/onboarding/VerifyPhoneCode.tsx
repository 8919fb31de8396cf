/*
 * Shows the screen where a player types the code sent to the phone number in the registration
 * store. Text from the field goes through `changeCode`, which stores it and calls `submit` as soon
 * as it reaches `codeLength`. `submit` then picks a path from `intent` and `hasAccount`: verify
 * the number for an existing account, log in, or move on to the username step. The number and code
 * live in the store, while the last rejected code is local to the screen. A failure shows a
 * banner, which the next edit or resend clears.
 */
import {useEffect, useState} from 'react';
import {View} from 'react-native';

import {
  HeroComponent,
  HeroComponentTypes,
  HeroHeader,
  LoadingSpinner,
  OnboardingInputHeader,
  Text,
  TextLink,
} from '@/components';
import {AuthenticationMethods, VerificationIntents} from '@/constants/accounts';
import {Masks} from '@/constants/masks';
import {NagAlertTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {clearFailure, showFailure, showNagAlert, useNavigation} from '@/navigation';
import type {NavigationOptions} from '@/platform/navigation/types';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {LabeledCheckbox} from '@/screens/shared/LabeledCheckbox';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {selectRegistration, store, useAppDispatch, useReduxSelector} from '@/store';
import {setMarketingPhoneConsent, setPhoneCode, setPhoneNumber} from '@/store/registration';
import {applyMask, validatePhoneNumber, type OperationError} from '@/utils';

import {useLogIn} from '../useLogIn';
import {useRequestPhoneCode} from '../useRequestPhoneCode';
import {useVerifyPhoneCode} from '../useVerifyPhoneCode';
import {CodeInput} from './CodeInput';
import {styles} from './onboarding.styles';

/**
 * `hasAccount` matters only for the AUTHENTICATION intent; adding a number ignores it.
 */
type Props = {
  /** Whether the phone number already has an account. If so, the code logs the player in. */
  hasAccount?: boolean;
  /**
   * Sets the length that triggers the automatic submit, and is also shown in the subtitle.
   */
  codeLength?: number;
  /**
   * Also sent with each resend, so the new code is requested for the same purpose.
   */
  intent?: VerificationIntents;
  /** Called after the phone number is added to the player's account. */
  onSuccess?: () => void;
  /** Called when the player wants to change the phone number. By default, returns to the previous screen. */
  onChangeNumber?: () => void;
  options?: NavigationOptions;
};

/** Asks for the code from the text message. Submits it automatically after the last digit. */
export function VerifyPhoneCode({
  hasAccount = false,
  codeLength = 6,
  intent = VerificationIntents.AUTHENTICATION,
  onSuccess,
  onChangeNumber,
  options,
}: Props) {
  const {phoneNumber, phoneCode, marketingPhoneConsent} = useReduxSelector(selectRegistration);
  const {logIn, isLoading: isLoggingIn} = useLogIn();
  const {verifyPhoneCode, isLoading: isVerifying} = useVerifyPhoneCode();
  const {requestPhoneCode, isLoading: isSending} = useRequestPhoneCode();
  const {push, pop, mergeOptions, resumeIfCurrentPage} = useNavigation();
  const dispatch = useAppDispatch();
  // Holds the code itself, not a flag, so the rejected mark disappears once the text differs. It
  // starts undefined, which never equals the stored string, so an empty field is not marked.
  const [rejectedCode, setRejectedCode] = useState<string>();

  const isComplete = phoneCode.length === codeLength;
  const isLoading = isLoggingIn || isVerifying;
  // True for both ways of registering a number, which decides whether the marketing checkbox
  // appears. A login to an existing account does not ask for consent.
  const isNewNumber =
    intent === VerificationIntents.ADD_NUMBER_TO_ACCOUNT ||
    (intent === VerificationIntents.AUTHENTICATION && !hasAccount);

  // Runs again when `options` changes identity, so a caller should pass a stable object to avoid
  // merging on every render.
  useEffect(() => {
    if (options) mergeOptions(options);
  }, [mergeOptions, options]);

  // Takes the code as an argument, because in an automatic submit this render's `phoneCode` still
  // lacks the last change.
  const showCodeError = (error: OperationError, code: string) => {
    setRejectedCode(code);
    showFailure(error);
  };

  // Intents other than the two handled here end without a request.
  const submit = async (code: string) => {
    if (intent === VerificationIntents.ADD_NUMBER_TO_ACCOUNT) {
      const {error} = await verifyPhoneCode({phoneNumber, code});
      if (error) return showCodeError(error, code);
      return onSuccess?.();
    }
    if (intent !== VerificationIntents.AUTHENTICATION) return;

    // Without an account there is nothing to log in to, so the code is not checked here. It stays
    // in the store while the username step opens.
    if (!hasAccount) {
      void push({name: NAVIGATION_SCREENS.ONBOARDING.USERNAME});
      return;
    }
    const method = AuthenticationMethods.PHONE;
    const {error} = await resumeIfCurrentPage(logIn({method, phone: phoneNumber, code}));
    if (error) showCodeError(error, code);
  };

  const changeCode = (code: string) => {
    // Dropping edits during a request keeps the stored code equal to the one being checked.
    if (isLoading) return;
    // Autofill can report the same code twice. Read the store, because `phoneCode` is stale until the next render.
    if (code === selectRegistration(store.getState()).phoneCode) return;
    // Close the error banner, because it covers the link that resends the code.
    clearFailure();
    // Stores the code before submitting it. When '12345' becomes '123456', `phoneCode` is still
    // '12345' in this render, so `submit` receives the new text directly.
    dispatch(setPhoneCode({phoneCode: code}));
    if (code.length === codeLength) void submit(code);
  };

  const resendCode = async () => {
    // Prevent duplicate requests. Each new code invalidates the previous one.
    if (isSending || !validatePhoneNumber(phoneNumber)) return;
    clearFailure();
    const {error} = await resumeIfCurrentPage(requestPhoneCode({phoneNumber, intent}));
    if (error) return showFailure(error);
    showNagAlert({type: NagAlertTypes.INFO, i18nKey: 'onboarding.verifyPhone.reSendConfirmation'});
  };

  const changeNumber = async () => {
    if (onChangeNumber) return onChangeNumber();
    // The number is cleared only after the pop resolves, so this screen doesn't show an empty
    // number while it closes. With `onChangeNumber`, the store is left to the callback.
    await pop();
    dispatch(setPhoneNumber({phoneNumber: ''}));
  };

  // A rejected code is still complete, so the button remains and can send the same code again,
  // which `changeCode` would ignore as a repeat.
  return (
    <FormPage>
      <HeroHeader disableKeyboardAnimation>
        <HeroComponent
          type={HeroComponentTypes.TITLE_SUBTITLE}
          title={t('onboarding.verifyPhone.title')}
          subtitle={t('onboarding.verifyPhone.body', {codeLength})}
        />
      </HeroHeader>
      <View style={styles.codeLinks}>
        <View style={styles.phoneNumberRow}>
          <Text style={styles.phoneNumber}>
            {t('onboarding.verifyPhone.number', {phoneNumber: applyMask(phoneNumber, Masks.PHONE).masked})}
          </Text>
          <Text style={styles.spacer}>{t('onboarding.verifyPhone.spacer').trim()}</Text>
          <TextLink onPress={changeNumber}>{t('onboarding.verifyPhone.change')}</TextLink>
        </View>
        <TextLink onPress={resendCode}>{t('onboarding.verifyPhone.reSend')}</TextLink>
      </View>
      <View style={styles.codeContainer}>
        <FormFields isLocked={isLoading} style={styles.consent}>
          {isNewNumber && (
            <LabeledCheckbox
              label={t('onboarding.verifyPhone.marketingConsent')}
              isChecked={marketingPhoneConsent}
              onChange={() =>
                dispatch(setMarketingPhoneConsent({marketingPhoneConsent: !marketingPhoneConsent}))
              }
            />
          )}
        </FormFields>
        <OnboardingInputHeader text={t('onboarding.verifyPhone.code')} />
        <CodeInput
          accessibilityLabel={t('onboarding.verifyPhone.code')}
          length={codeLength}
          value={phoneCode}
          onChangeText={changeCode}
          isRejected={phoneCode === rejectedCode}
          autoFocus
        />
        <View style={styles.codeFooter}>
          {isComplete ? (
            // Lets players submit the code again after they return to this screen.
            <SubmitButton
              i18nKey="onboarding.signUp.username.continue"
              onPress={() => submit(phoneCode)}
              isReady
              isLoading={isLoading}
            />
          ) : (
            <LoadingSpinner loading={isLoading || isSending} />
          )}
        </View>
      </View>
    </FormPage>
  );
}
