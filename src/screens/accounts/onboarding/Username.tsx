import {useRef, useState} from 'react';
import {View, type TextInput} from 'react-native';

import {
  HeroComponent,
  HeroComponentTypes,
  HeroHeader,
  LoadingSpinner,
  OnboardingInput,
  OnboardingInputHeader,
  PressableOpacity,
  Text,
  TextWrapper,
} from '@/components';
import {AuthenticationMethods} from '@/constants/accounts';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {clearFailure, showFailure, useNavigation} from '@/navigation';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {LabeledCheckbox} from '@/screens/shared/LabeledCheckbox';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {useConfigService} from '@/services';
import {selectRegistration, useAppDispatch, useReduxSelector} from '@/store';
import {setAttributionCampaign, setAttributionChannel, setUsername} from '@/store/registration';
import {validateUsername} from '@/utils';

import {wasValueSent} from '../sendOnce';
import {useCheckUsername} from '../useCheckUsername';
import {useGenerateUsername} from '../useGenerateUsername';
import {UsernameInput} from '../UsernameInput';
import {useSignUp} from '../useSignUp';
import {styles} from './onboarding.styles';
import {
  shouldShowPromoCodeInput,
  getPrefilledPromoCode,
  getPromoCodeReferral,
  type PromoCodeSettings,
} from './promoCodes';
import {showSignUpFailure} from './showSignUpFailure';

/** Asks new players for a username and an optional promo code. */
export function Username() {
  const {username, campaign, method} = useReduxSelector(selectRegistration);
  const promoCodeSettings = useConfigService().getValue<PromoCodeSettings>(
    'defaults.settings.promoCodes',
    {},
  );
  const [draft, setDraft] = useState(username);
  const [promoCode, setPromoCode] = useState(() => getPrefilledPromoCode(campaign, promoCodeSettings));
  const [isPromoCodeTyped, setIsPromoCodeTyped] = useState(false);
  const [hasNoPromoCode, setHasNoPromoCode] = useState(false);
  const promoInput = useRef<TextInput>(null);
  const {generateUsername, isLoading: isGenerating} = useGenerateUsername();
  const {checkUsername, isLoading: isChecking} = useCheckUsername();
  const {signUp, isLoading: isSigningUp} = useSignUp();
  const {push, resumeIfCurrentPage} = useNavigation();
  const dispatch = useAppDispatch();

  const isReady = validateUsername(draft);
  const isLoading = isChecking || isSigningUp;
  const isLocked = isLoading || isGenerating;
  const isPromoCodeVisible = shouldShowPromoCodeInput(campaign, promoCodeSettings);
  const isPhoneSignUp = method === AuthenticationMethods.PHONE;

  const fillInRandomUsername = async () => {
    clearFailure();
    const {error, username: randomUsername} = await resumeIfCurrentPage(generateUsername());
    if (error) showFailure(error);
    else setDraft(randomUsername);
  };

  const toggleNoPromoCode = () => {
    if (!hasNoPromoCode) {
      setPromoCode(promoCodeSettings.default ?? '');
      setIsPromoCodeTyped(false);
    }
    setHasNoPromoCode(!hasNoPromoCode);
  };

  const submit = async () => {
    if (!isReady || isLocked) return;
    const {error, exists, valid} = await resumeIfCurrentPage(checkUsername({username: draft}));
    if (error) return showFailure(error);
    // If the response to an earlier sign-up was lost, the username may belong to the player's own account. In that
    // case, ignore `valid`, because the server may call taken usernames invalid.
    const mayBeOwnAccount = exists && wasValueSent(draft);
    if (!mayBeOwnAccount) {
      if (exists) return showFailure({errorCode: 'localErrors.usernameExists'});
      if (valid === false) return showFailure({errorCode: 'localErrors.invalidUsername'});
    }

    const referral = getPromoCodeReferral(promoCode, promoCodeSettings);
    dispatch(setUsername({username: draft}));
    if (referral) {
      dispatch(setAttributionCampaign({campaign: referral.campaign}));
      dispatch(setAttributionChannel({channel: referral.channel}));
    }

    if (isPhoneSignUp) {
      void push({name: NAVIGATION_SCREENS.ONBOARDING.ADD_EMAIL});
      return;
    }
    // `referral` discards the friend who invited the player. Pass it only if the player typed the promo code.
    const outcome = await signUp({username: draft, referral: isPromoCodeTyped ? referral : undefined});
    showSignUpFailure(outcome);
  };

  return (
    <FormPage>
      <HeroHeader>
        <HeroComponent
          type={HeroComponentTypes.TITLE_SUBTITLE}
          title={t('onboarding.signUp.username.header')}
          subtitle={t('onboarding.signUp.username.body')}
        />
      </HeroHeader>
      <FormFields isLocked={isLocked} style={styles.formContainer}>
        <OnboardingInputHeader text={t('onboarding.signUp.username.placeholder')} />
        <UsernameInput
          accessibilityLabel={t('onboarding.signUp.username.placeholder')}
          value={draft}
          onChangeText={setDraft}
          returnKeyType={isPromoCodeVisible ? 'next' : 'go'}
          onSubmitEditing={isPromoCodeVisible ? () => promoInput.current?.focus() : submit}
        />
        <View style={styles.usernameHelp}>
          <Text style={styles.usernameRule}>
            {draft !== '' && !isReady && t('onboarding.signUp.username.validation')}
          </Text>
          <PressableOpacity
            hitSlop={12}
            disabled={isLocked}
            visualDisable={false}
            onPress={fillInRandomUsername}
          >
            <Text style={styles.generateText}>{t('onboarding.signUp.username.generate')}</Text>
            <LoadingSpinner loading={isGenerating} size="small" container={styles.generateSpinner} />
          </PressableOpacity>
        </View>
        {isPromoCodeVisible && (
          <View style={styles.promoContainer}>
            <OnboardingInputHeader text={t('onboarding.promoCodes.title')} />
            <OnboardingInput
              accessibilityLabel={t('onboarding.promoCodes.title')}
              inputRef={promoInput}
              value={promoCode}
              onChangeText={text => {
                setPromoCode(text);
                setIsPromoCodeTyped(true);
                setHasNoPromoCode(false);
              }}
              autoComplete="off"
              returnKeyType="go"
              onSubmitEditing={submit}
            />
            <LabeledCheckbox
              label={t('onboarding.promoCodes.noCode')}
              isChecked={hasNoPromoCode}
              onChange={toggleNoPromoCode}
            />
          </View>
        )}
        <SubmitButton
          i18nKey={
            isPhoneSignUp ? 'onboarding.signUp.username.continue' : 'onboarding.signUp.username.button'
          }
          onPress={submit}
          isReady={isReady}
          isLoading={isLoading}
        />
      </FormFields>
      <TextWrapper i18nKey="onboarding.signUp.birthday.legal" style={styles.disclaimerText} />
      <TextWrapper i18nKey="legalDisclaimers.gamblingProblem" style={styles.disclaimerText} />
    </FormPage>
  );
}
