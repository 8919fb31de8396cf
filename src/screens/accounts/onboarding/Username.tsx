import {useRef, useState} from 'react';
import {Keyboard, View, type TextInput} from 'react-native';

import {showNagAlert, useNavigation} from '@/app/navigation';
import {
  Checkbox,
  HeroComponent,
  HeroComponentTypes,
  HeroHeader,
  OnboardingInput,
  OnboardingInputHeader,
  PressableOpacity,
  TextWrapper,
} from '@/components';
import {Text} from '@/components/Text';
import {AuthenticationMethods, NAVIGATION_SCREENS} from '@/constants';
import {t} from '@/i18n';
import {useConfigService} from '@/services';
import {selectRegistration, useAppDispatch, useReduxSelector} from '@/store';
import {setAttributionCampaign, setAttributionChannel, setUsername} from '@/store/registration';
import {getNagAlertMessage, scaledWidth, validateUsername} from '@/utils';

import {useCheckUsername} from '../useCheckUsername';
import {useGenerateUsername} from '../useGenerateUsername';
import {useSignUp} from '../useSignUp';
import {themedStyles} from './onboarding.styles';
import {OnboardingPage} from './OnboardingPage';
import {isPromoCodeAsked, prefilledPromoCode, readPromoCode, type PromoCodeSettings} from './promoCodes';
import {showSignUpFailure} from './showSignUpFailure';
import {SubmitButton} from './SubmitButton';

const {styles} = themedStyles;

const showErrorCode = (errorCode: string) => showNagAlert(getNagAlertMessage({error: {errorCode}}));

/** Every new player chooses a public name here, and may say who sent them. */
export function Username() {
  const {username, campaign, method} = useReduxSelector(selectRegistration);
  const promoCodes = useConfigService().getValue<PromoCodeSettings>('defaults.settings.promoCodes', {});
  const [name, setName] = useState(username);
  const [promoCode, setPromoCode] = useState(() => prefilledPromoCode(campaign, promoCodes));
  const [hasNoCode, setHasNoCode] = useState(false);
  const promoInput = useRef<TextInput>(null);
  const {generateUsername, isLoading: isGenerating} = useGenerateUsername();
  const {checkUsername, isLoading: isChecking} = useCheckUsername();
  const {signUp, isLoading: isSigningUp} = useSignUp();
  const {push} = useNavigation();
  const dispatch = useAppDispatch();

  const isReady = validateUsername(name);
  const isLoading = isChecking || isSigningUp;
  const isPromoShown = isPromoCodeAsked(campaign, promoCodes);
  const isByPhone = method === AuthenticationMethods.PHONE;

  const generate = async () => {
    const {error, username: generated} = await generateUsername();
    if (error) showNagAlert(getNagAlertMessage({error}));
    else setName(generated);
  };

  const toggleNoCode = () => {
    if (!hasNoCode) setPromoCode(promoCodes.default ?? '');
    setHasNoCode(!hasNoCode);
  };

  const submit = async () => {
    if (!isReady || isLoading) return;
    Keyboard.dismiss();
    const {error, exists, valid} = await checkUsername({username: name});
    if (error) return showNagAlert(getNagAlertMessage({error}));
    if (exists) return showErrorCode('localErrors.usernameExists');
    if (!valid) return showErrorCode('localErrors.invalidUsername');

    const referral = readPromoCode(promoCode, promoCodes);
    dispatch(setUsername({username: name}));
    if (referral) {
      dispatch(setAttributionCampaign({campaign: referral.campaign}));
      dispatch(setAttributionChannel({channel: referral.channel}));
    }
    if (isByPhone) void push({name: NAVIGATION_SCREENS.ONBOARDING.ADD_EMAIL});
    else showSignUpFailure(await signUp({username: name, referral}));
  };

  return (
    <OnboardingPage>
      <HeroHeader>
        <HeroComponent
          type={HeroComponentTypes.TITLE_SUBTITLE}
          title={t('onboarding.signUp.username.header')}
          subtitle={t('onboarding.signUp.username.body')}
        />
      </HeroHeader>
      <View style={styles.formContainer}>
        <OnboardingInputHeader text={t('onboarding.signUp.username.placeholder')} />
        <OnboardingInput
          accessibilityLabel={t('onboarding.signUp.username.placeholder')}
          value={name}
          onChangeText={setName}
          maxLength={15}
          autoComplete="off"
          returnKeyType={isPromoShown ? 'next' : 'go'}
          onSubmitEditing={isPromoShown ? () => promoInput.current?.focus() : submit}
        />
        <PressableOpacity
          hitSlop={12}
          disabled={isGenerating}
          visualDisable={false}
          onPress={generate}
          style={styles.generate}
        >
          <Text style={styles.generateText}>{t('onboarding.signUp.username.generate')}</Text>
        </PressableOpacity>
        {isPromoShown && (
          <View style={styles.promoContainer}>
            <OnboardingInputHeader text={t('onboarding.promoCodes.title')} />
            <OnboardingInput
              accessibilityLabel={t('onboarding.promoCodes.title')}
              inputRef={promoInput}
              value={promoCode}
              onChangeText={text => {
                setPromoCode(text);
                setHasNoCode(false);
              }}
              autoComplete="off"
              returnKeyType="go"
              onSubmitEditing={submit}
            />
            <View style={styles.checkboxRow}>
              <Checkbox
                accessibilityLabel={t('onboarding.promoCodes.noCode')}
                isChecked={hasNoCode}
                onChange={toggleNoCode}
                size={scaledWidth(24)}
              />
              <Text style={styles.checkboxLabel}>{t('onboarding.promoCodes.noCode')}</Text>
            </View>
          </View>
        )}
        <SubmitButton
          i18nKey={isByPhone ? 'onboarding.signUp.username.continue' : 'onboarding.signUp.username.button'}
          onPress={submit}
          isReady={isReady}
          isLoading={isLoading}
        />
      </View>
      <TextWrapper i18nKey="onboarding.signUp.birthday.legal" style={styles.disclaimerText} />
      <TextWrapper i18nKey="legalDisclaimers.gamblingProblem" style={styles.disclaimerText} />
    </OnboardingPage>
  );
}
Username.screenName = NAVIGATION_SCREENS.ONBOARDING.USERNAME;
