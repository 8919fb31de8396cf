/*
 * Shows the identity form and takes the player through submission. The draft lives here, and the
 * fields report changes to it. Submitting saves a missing email address first, then sends the
 * identity check, and ends in a success popup, an error popup or the photo ID screen. After each
 * slow step, the flow continues only if the form is still the current page and any cancel popup
 * has been answered.
 */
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
  isDraftValid,
  addLeadingZero,
  trimTextFields,
  type IdentityDraft,
} from './identityDetails';
import {IdentityFields} from './IdentityFields';
import {useMissingEmail} from './useMissingEmail';
import {useVerifyUser} from './useVerifyUser';
import {styles} from './VerifyIdentity.styles';
import {waitUntilPopupsClose} from './waitUntilPopupsClose';

const {HELP_CENTER, VERIFY_IDENTITY} = NAVIGATION_SCREENS;

/**
 * The retry button has no handler because closing the popup is enough: the form is still open
 * underneath, with its texts kept.
 */
const showVerificationError = () =>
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

/** The last field is either the year of birth or the last four digits of the SSN. */
const lastFieldLength = 4;

type Props = {
  /** Shows the SSN field immediately instead of after the first failed attempt. */
  hasAttemptedToVerify: boolean;
  /** Called after the player is verified and the form has closed. */
  onSuccess: () => void;
};

export function VerifyIdentity({hasAttemptedToVerify, onSuccess}: Props) {
  const [draft, setDraft] = useState(emptyIdentityDraft);
  // The prop only sets the initial value. After a failed check the field is shown, and it stays
  // visible until the form closes.
  const [isSsnVisible, setIsSsnVisible] = useState(hasAttemptedToVerify);
  const missingEmail = useMissingEmail();
  const {verifyUser, isLoading: isVerifying} = useVerifyUser();
  const {dismissModal, isCurrentPage, resumeIfCurrentPage} = useNavigation();
  /** Waits if the player has tapped the form's close button and is deciding whether to cancel the verification. */
  const waitUntilCancelPopupCloses = () => resumeIfCurrentPage(waitUntilPopupsClose());
  const {runIfNotBusy} = useRunIfNotBusy();
  const page = useRef<ComponentRef<typeof FormPage>>(null);

  const isReady = missingEmail.isReady && isDraftValid(draft);
  // Covers both requests, so the fields are locked while the address is being saved as well as
  // during the check.
  const isLoading = missingEmail.isLoading || isVerifying;
  const lastField = isSsnVisible ? 'ssnLast4' : 'dobYear';

  /** Reveals the submit button, which the keyboard may cover. */
  const scrollToSubmitButton = () => page.current?.scrollToEnd({animated: false});

  const changeDraft = (change: Partial<IdentityDraft>) => {
    // Merges into the latest state instead of the rendered draft, because several key events can
    // arrive before a render and would otherwise undo each other's changes.
    setDraft(current => ({...current, ...change}));
    // Undefined when another field changed, so editing an earlier field of a complete form doesn't
    // scroll. With the SSN field hidden, entering "1990" as the year has length 4 and passes.
    const isLastFieldFilled = change[lastField]?.length === lastFieldLength;
    const isFormCompleted = isLastFieldFilled && isDraftValid({...draft, ...change});
    if (isFormCompleted) scrollToSubmitButton();
  };

  const closeAndContinue = async () => {
    // The popup's button may be pressed when the form is no longer the current page, in which case
    // onSuccess must not run.
    if (!isCurrentPage()) return;
    // The form has to be gone before onSuccess runs, since that may open another screen.
    await dismissModal();
    onSuccess();
  };

  const requestPhotoId = async () => {
    await dismissModal();
    const screen = VERIFY_IDENTITY.PHOTO_IDENTIFICATION_UPLOAD;
    openModalV2({screen, options: fullScreenVerificationModalOptions(screen)});
  };

  // Sends the email address and the identity check in sequence. On success it ends when the popup
  // is shown, and closeAndContinue takes over once the player presses the button.
  const verify = async () => {
    const hasEmail = await missingEmail.saveEmail();
    if (!hasEmail) {
      // Scroll to the email field, which may be off-screen on small phones.
      page.current?.scrollTo({y: 0});
      return;
    }
    // The player may have tapped the close button while the address was being saved. Waiting here
    // means that no identity check is sent if they cancel.
    await waitUntilCancelPopupCloses();
    const {error} = await resumeIfCurrentPage(verifyUser(trimTextFields(draft)));
    // Needed again because the close button also works during the check. Otherwise, the result
    // popup would appear while the player is still answering the confirmation.
    await waitUntilCancelPopupCloses();

    // The order of these cases matters. This error means that no attempts are left, so retrying
    // with an SSN would be pointless. Being offline says nothing about the player's details, so
    // it's handled before the general case that reveals the SSN field.
    if (error?.errorCode === ErrorCodesEnum.USER_VERIFICATION_ERROR) return requestPhotoId();
    if (isOfflineError(error)) return showFailure(error);
    if (error) {
      setIsSsnVisible(true);
      return showVerificationError();
    }
    showPopup({
      title: {i18nKey: 'onboarding.identityVerification.verificationSuccess.title'},
      content: {i18nKey: 'onboarding.identityVerification.verificationSuccess.message'},
      buttons: [
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'onboarding.identityVerification.verificationSuccess.ok'},
          onPress: closeAndContinue,
        },
      ],
    });
  };

  const submit = async () => {
    // The fields can submit the form too, without going through the button, so readiness is
    // checked here as well. runIfNotBusy keeps a second submission from starting while one is
    // running.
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
          onChange={changeDraft}
          onDatePartBlur={part => setDraft(current => ({...current, [part]: addLeadingZero(current[part])}))}
          isSsnVisible={isSsnVisible}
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
