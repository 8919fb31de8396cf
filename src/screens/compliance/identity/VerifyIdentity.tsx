import {useRef, useState, type ComponentRef} from 'react';

import {HeroComponent, HeroComponentTypes, HeroHeader} from '@/components';
import {ErrorCodesEnum} from '@/constants/errorCodes';
import {ButtonTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {isOfflineError, openModalV2, showFailure, showPopup, useNavigation} from '@/navigation';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {useRunIfNotBusy} from '@/utils';

import {fullScreenVerificationModalOptions} from './fullScreenVerificationModalOptions';
import {
  emptyIdentityDraft,
  isComplete,
  addLeadingZero,
  trimTextFields,
  type IdentityDraft,
} from './identityDetails';
import {IdentityFields} from './IdentityFields';
import {useMissingEmail} from './useMissingEmail';
import {useWaitForPopups} from './useWaitForPopups';
import {useVerifyUser} from './useVerifyUser';
import {styles} from './VerifyIdentity.styles';

const {HELP_CENTER, VERIFY_IDENTITY} = NAVIGATION_SCREENS;

const showRefusal = () =>
  showPopup({
    title: {i18nKey: 'onboarding.identityVerification.verificationError.title'},
    content: {i18nKey: 'onboarding.identityVerification.verificationError.descriptionOptionalSSN'},
    buttons: [
      {
        type: ButtonTypes.SECONDARY,
        text: {i18nKey: 'onboarding.identityVerification.verificationError.support'},
        onPress: () => openModalV2({screen: HELP_CENTER.CONTACT_SUPPORT}),
      },
      {
        type: ButtonTypes.PRIMARY,
        text: {i18nKey: 'onboarding.identityVerification.verificationError.retry'},
      },
    ],
  });

type Props = {
  /** From an earlier try, perhaps in an earlier form. */
  hasAttemptedToVerify: boolean;
  /** Goes on with what the player was about to do. */
  onSuccess: () => void;
};

export function VerifyIdentity({hasAttemptedToVerify, onSuccess}: Props) {
  const [draft, setDraft] = useState(emptyIdentityDraft);
  const [attempts, setAttempts] = useState(hasAttemptedToVerify ? 1 : 0);
  const missingEmail = useMissingEmail();
  const {verifyUser, isLoading: isVerifying} = useVerifyUser();
  const {dismissModal, resumeIfCurrentPage} = useNavigation();
  const popupsAnswered = useWaitForPopups();
  const {runIfNotBusy} = useRunIfNotBusy();
  const page = useRef<ComponentRef<typeof FormPage>>(null);

  const isReady = missingEmail.isReady && isComplete(draft);
  const isLoading = missingEmail.isLoading || isVerifying;
  const lastField = attempts > 0 ? 'ssnLast4' : 'dobYear';

  const change = (entered: Partial<IdentityDraft>) => {
    setDraft(current => ({...current, ...entered}));
    // Only the button is left then, which the keyboard hides.
    const isLast = entered[lastField]?.length === 4 && isComplete({...draft, ...entered});
    if (isLast) page.current?.scrollToEnd({animated: false});
  };

  const goOn = async () => {
    await resumeIfCurrentPage(Promise.resolve());
    await dismissModal();
    onSuccess();
  };

  const askForDocument = async () => {
    await dismissModal();
    const screen = VERIFY_IDENTITY.PHOTO_IDENTIFICATION_UPLOAD;
    openModalV2({screen, options: fullScreenVerificationModalOptions(screen)});
  };

  const verify = async () => {
    // It is the first field, far above the button on small phones.
    if (!(await missingEmail.save())) return page.current?.scrollTo({y: 0});
    await popupsAnswered();
    const {error} = await resumeIfCurrentPage(verifyUser(trimTextFields(draft)));
    await popupsAnswered();

    if (error?.errorCode === ErrorCodesEnum.USER_VERIFICATION_ERROR) return askForDocument();
    if (isOfflineError(error)) return showFailure(error);
    if (error) {
      setAttempts(count => count + 1);
      return showRefusal();
    }
    showPopup({
      title: {i18nKey: 'onboarding.identityVerification.verificationSuccess.title'},
      content: {i18nKey: 'onboarding.identityVerification.verificationSuccess.message'},
      buttons: [
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'onboarding.identityVerification.verificationSuccess.ok'},
          onPress: goOn,
        },
      ],
    });
  };

  const submit = async () => {
    if (isReady) await runIfNotBusy(verify);
  };

  return (
    <FormPage ref={page}>
      <HeroHeader disableKeyboardAnimation>
        <HeroComponent
          type={HeroComponentTypes.TITLE_SUBTITLE}
          title={t('onboarding.identityVerification.header')}
          subtitle={t('onboarding.identityVerification.headerDetails')}
        />
      </HeroHeader>
      <FormFields isLocked={isLoading} style={styles.form}>
        <IdentityFields
          missingEmail={missingEmail}
          draft={draft}
          onChange={change}
          onDatePartBlur={part => setDraft(current => ({...current, [part]: addLeadingZero(current[part])}))}
          isSsnVisible={attempts > 0}
          onSubmit={submit}
        />
        <SubmitButton
          i18nKey={`onboarding.identityVerification.${isLoading ? 'verificationProcessing' : 'continue'}`}
          onPress={submit}
          isReady={isReady}
          isLoading={isLoading}
        />
      </FormFields>
    </FormPage>
  );
}
