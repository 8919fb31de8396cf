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

/** Every new player chooses a public name here, and may say who sent them. */
export function Username() {
  const {username, campaign, method} = useReduxSelector(selectRegistration);
  const promoCodes = useConfigService().getValue<PromoCodeSettings>('defaults.settings.promoCodes', {});
  const [name, setName] = useState(username);
  const [promoCode, setPromoCode] = useState(() => getPrefilledPromoCode(campaign, promoCodes));
  const [isCodeTyped, setIsCodeTyped] = useState(false);
  const [hasNoCode, setHasNoCode] = useState(false);
  const promoInput = useRef<TextInput>(null);
  const {generateUsername, isLoading: isGenerating} = useGenerateUsername();
  const {checkUsername, isLoading: isChecking} = useCheckUsername();
  const {signUp, isLoading: isSigningUp} = useSignUp();
  const {push, resumeIfCurrentPage} = useNavigation();
  const dispatch = useAppDispatch();

  const isReady = validateUsername(name);
  const isLoading = isChecking || isSigningUp;
  const isLocked = isLoading || isGenerating;
  const isPromoShown = shouldShowPromoCodeInput(campaign, promoCodes);
  const isByPhone = method === AuthenticationMethods.PHONE;

  const generate = async () => {
    clearFailure();
    const {error, username: generated} = await resumeIfCurrentPage(generateUsername());
    if (error) showFailure(error);
    else setName(generated);
  };

  const toggleNoCode = () => {
    if (!hasNoCode) {
      setPromoCode(promoCodes.default ?? '');
      setIsCodeTyped(false);
    }
    setHasNoCode(!hasNoCode);
  };

  const submit = async () => {
    if (!isReady || isLocked) return;
    const {error, exists, valid} = await resumeIfCurrentPage(checkUsername({username: name}));
    if (error) return showFailure(error);
    // The sign-up itself finds out whether it is taken by this very player, of whose first press the answer got lost.
    if (exists && !wasValueSent(name)) return showFailure({errorCode: 'localErrors.usernameExists'});
    if (valid === false) return showFailure({errorCode: 'localErrors.invalidUsername'});

    const referral = getPromoCodeReferral(promoCode, promoCodes);
    dispatch(setUsername({username: name}));
    if (referral) {
      dispatch(setAttributionCampaign({campaign: referral.campaign}));
      dispatch(setAttributionChannel({channel: referral.channel}));
    }
    if (isByPhone) void push({name: NAVIGATION_SCREENS.ONBOARDING.ADD_EMAIL});
    // Only a code of the visitor's own takes the place of who invited them.
    else showSignUpFailure(await signUp({username: name, ...(isCodeTyped && {referral})}));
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
          value={name}
          onChangeText={setName}
          returnKeyType={isPromoShown ? 'next' : 'go'}
          onSubmitEditing={isPromoShown ? () => promoInput.current?.focus() : submit}
        />
        <View style={styles.usernameHelp}>
          <Text style={styles.usernameRule}>
            {name !== '' && !isReady && t('onboarding.signUp.username.validation')}
          </Text>
          <PressableOpacity hitSlop={12} disabled={isLocked} visualDisable={false} onPress={generate}>
            <Text style={styles.generateText}>{t('onboarding.signUp.username.generate')}</Text>
            <LoadingSpinner loading={isGenerating} size="small" container={styles.generateSpinner} />
          </PressableOpacity>
        </View>
        {isPromoShown && (
          <View style={styles.promoContainer}>
            <OnboardingInputHeader text={t('onboarding.promoCodes.title')} />
            <OnboardingInput
              accessibilityLabel={t('onboarding.promoCodes.title')}
              inputRef={promoInput}
              value={promoCode}
              onChangeText={text => {
                setPromoCode(text);
                setIsCodeTyped(true);
                setHasNoCode(false);
              }}
              autoComplete="off"
              returnKeyType="go"
              onSubmitEditing={submit}
            />
            <LabeledCheckbox
              label={t('onboarding.promoCodes.noCode')}
              isChecked={hasNoCode}
              onChange={toggleNoCode}
            />
          </View>
        )}
        <SubmitButton
          i18nKey={isByPhone ? 'onboarding.signUp.username.continue' : 'onboarding.signUp.username.button'}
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
