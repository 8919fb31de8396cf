/*
 * Renders the inputs for the player's identity and leads the focus from one to the next, while the
 * draft itself belongs to the parent. Typed text passes through the fast-typing fix to
 * `applyFieldInput`, whose change goes up through `onChange` and comes back as the new draft.
 * Inputs register themselves by field name, so that the submit key or `applyFieldInput` can focus
 * another one. The keyboard and the state list make way for each other: focusing an input closes
 * the list, and opening the list dismisses the keyboard.
 */
import {useRef, useState, type ComponentProps} from 'react';
import {Keyboard, View, type TextInput} from 'react-native';

import {OnboardingInput, OnboardingInputHeader, Text, useFastTypingFix} from '@/components';
import {t} from '@/i18n';
import {EmailInput} from '@/screens/shared/EmailInput';

import {applyFieldInput} from './applyFieldInput';
import {isBirthdayImpossible, isFieldValid, type IdentityDraft} from './identityDetails';
import {StateSelect} from './StateSelect';
import type {MissingEmail} from './useMissingEmail';
import {styles} from './VerifyIdentity.styles';

type Field = keyof IdentityDraft;

type Props = {
  /**
   * The email isn't part of the draft. It has its own value, error and change handler, and its
   * input shows only while `isMissing` is true.
   */
  missingEmail: MissingEmail;
  draft: IdentityDraft;
  /**
   * Receives only the changed fields, so the parent has to merge them into its draft.
   */
  onChange: (change: Partial<IdentityDraft>) => void;
  /**
   * Called when the month or the day loses the focus. The year reports no blur.
   */
  onDatePartBlur: (part: 'dobMonth' | 'dobDay') => void;
  /**
   * Also decides where the form ends. If false, the submit key of the year submits the form. If
   * true, it leads to the SSN input, which submits instead.
   */
  isSsnVisible: boolean;
  onSubmit: () => void;
};

export function IdentityFields({
  missingEmail,
  draft,
  onChange,
  onDatePartBlur,
  isSsnVisible,
  onSubmit,
}: Props) {
  // A ref, because registering an input must not cause a rerender. Fields without a mounted input
  // have null or no entry, such as a hidden `ssnLast4`, and focusing them does nothing.
  const inputs = useRef<{[field in Field]?: TextInput | null}>({});
  const [isStateListOpen, setIsStateListOpen] = useState(false);
  // In a date such as 04/31, each part can be valid on its own, so the error is passed to all
  // three date inputs.
  const hasDateError = isBirthdayImpossible(draft);

  const focus = (field: Field) => inputs.current[field]?.focus();

  // Spread into every input that edits a draft field. The email input and the state list take only
  // the handlers they need.
  const commonProps = {
    draft,
    setInputRef: (field: Field, input: TextInput | null) => {
      inputs.current[field] = input;
    },
    onChange: (field: Field, text: string) => {
      // The change is reported before the focus moves, because leaving the month or the day
      // triggers `onDatePartBlur`, which concerns the text just entered.
      const {change, nextField} = applyFieldInput(draft, field, text);
      onChange(change);
      if (nextField) focus(nextField);
    },
    onFocus: () => setIsStateListOpen(false),
  };

  // Also runs when the player submits the city, since the state is picked from a list and has no
  // text input to focus.
  const openStateList = () => {
    Keyboard.dismiss();
    setIsStateListOpen(true);
  };

  return (
    <>
      {missingEmail.isMissing && (
        <View>
          <OnboardingInputHeader text={t('onboarding.identityVerification.email')} />
          <EmailInput
            accessibilityLabel={t('onboarding.identityVerification.email')}
            value={missingEmail.email}
            error={missingEmail.hasError}
            onChangeText={missingEmail.changeEmail}
            onFocus={commonProps.onFocus}
            returnKeyType="next"
            onSubmitEditing={() => focus('firstName')}
          />
        </View>
      )}
      <LabeledInput
        {...commonProps}
        field="firstName"
        label={t('onboarding.identityVerification.firstName')}
        autoCapitalize="words"
        autoComplete="given-name"
        textContentType="givenName"
        onSubmitEditing={() => focus('lastName')}
      />
      <LabeledInput
        {...commonProps}
        field="lastName"
        label={t('onboarding.identityVerification.lastName')}
        autoCapitalize="words"
        autoComplete="family-name"
        textContentType="familyName"
        onSubmitEditing={() => focus('address')}
      />
      <LabeledInput
        {...commonProps}
        field="address"
        label={t('onboarding.identityVerification.streetAddress')}
        autoCapitalize="words"
        autoComplete="street-address"
        textContentType="streetAddressLine1"
        onSubmitEditing={() => focus('zip')}
      />
      <LabeledInput
        {...commonProps}
        field="zip"
        label={t('onboarding.identityVerification.zip')}
        keyboardType="numeric"
        autoComplete="postal-code"
        textContentType="postalCode"
        onSubmitEditing={() => focus('city')}
      />
      <View style={styles.row}>
        <LabeledInput
          {...commonProps}
          field="city"
          label={t('onboarding.identityVerification.city')}
          autoCapitalize="words"
          autoComplete="postal-address-locality"
          textContentType="addressCity"
          onSubmitEditing={openStateList}
          style={styles.city}
        />
        <View>
          <OnboardingInputHeader text={t('onboarding.identityVerification.state')} />
          <StateSelect
            label={t('onboarding.identityVerification.state')}
            value={draft.state}
            isOpen={isStateListOpen}
            onToggle={isStateListOpen ? () => setIsStateListOpen(false) : openStateList}
            onChange={state => {
              setIsStateListOpen(false);
              // A picked state takes the same path as typed text, so `applyFieldInput` can name
              // the field to focus next.
              commonProps.onChange('state', state);
            }}
          />
        </View>
      </View>
      <View>
        <View style={styles.labelRow}>
          <OnboardingInputHeader text={t('onboarding.identityVerification.birthday')} />
          <Text style={styles.hint}>{t('onboarding.identityVerification.birthdayFormat')}</Text>
        </View>
        <View style={styles.row}>
          <DatePartInput
            {...commonProps}
            field="dobMonth"
            onBlur={() => onDatePartBlur('dobMonth')}
            label={t('onboarding.identityVerification.month')}
            hasError={hasDateError}
            onSubmitEditing={() => focus('dobDay')}
          />
          <Text style={styles.slash}>/</Text>
          <DatePartInput
            {...commonProps}
            field="dobDay"
            onBlur={() => onDatePartBlur('dobDay')}
            label={t('onboarding.identityVerification.day')}
            hasError={hasDateError}
            onSubmitEditing={() => focus('dobYear')}
          />
          <Text style={styles.slash}>/</Text>
          <DatePartInput
            {...commonProps}
            field="dobYear"
            label={t('onboarding.identityVerification.year')}
            hasError={hasDateError}
            returnKeyType={isSsnVisible ? 'next' : 'go'}
            onSubmitEditing={isSsnVisible ? () => focus('ssnLast4') : onSubmit}
          />
        </View>
      </View>
      {isSsnVisible && (
        <LabeledInput
          {...commonProps}
          field="ssnLast4"
          label={t('onboarding.identityVerification.ssn')}
          highlight={draft.ssnLast4 === ''}
          keyboardType="numeric"
          autoComplete="off"
          returnKeyType="go"
          onSubmitEditing={onSubmit}
        />
      )}
    </>
  );
}

/**
 * Two props of the wrapped input are replaced: `label` supplies the accessibility label, and
 * `onChange` receives the field's name along with the text.
 */
type IdentityInputProps = Omit<ComponentProps<typeof OnboardingInput>, 'accessibilityLabel' | 'onChange'> & {
  field: Field;
  label: string;
  draft: IdentityDraft;
  setInputRef: (field: Field, input: TextInput | null) => void;
  onChange: (field: Field, text: string) => void;
  /** Marks the field as invalid even if its own text is valid, such as the day in 02/30. */
  hasError?: boolean;
};

/**
 * The order of the props matters. `returnKeyType` comes before the spread, so a caller can replace
 * 'next' with 'go'. The label, ref, value, change handler and error come after it, so the spread
 * can't override them.
 */
function IdentityInput({
  field,
  label,
  draft,
  setInputRef,
  onChange,
  hasError = false,
  ...props
}: IdentityInputProps) {
  const fixFastTyping = useFastTypingFix(draft[field]);
  // An empty field isn't marked, so a form that hasn't been filled in shows no errors of this
  // kind. Text that `isFieldValid` rejects is marked even while the player is still typing.
  const isInvalid = draft[field] !== '' && !isFieldValid(field, draft[field]);
  return (
    <OnboardingInput
      returnKeyType="next"
      {...props}
      accessibilityLabel={label}
      inputRef={input => setInputRef(field, input)}
      value={draft[field]}
      onChangeText={text => onChange(field, fixFastTyping(text))}
      error={hasError || isInvalid}
    />
  );
}

/**
 * The label appears twice on purpose: as a visible header, and through `IdentityInput` as the
 * accessibility label.
 */
const LabeledInput = (props: IdentityInputProps) => (
  <View>
    <OnboardingInputHeader text={props.label} />
    <IdentityInput {...props} />
  </View>
);

/**
 * Has no header of its own, as the three parts share the one for the birthday, so `label` serves
 * only accessibility. The keyboard type, autocomplete and style follow the spread and therefore
 * apply to every date part.
 */
const DatePartInput = (props: IdentityInputProps) => (
  <IdentityInput {...props} keyboardType="number-pad" autoComplete="off" style={styles.datePart} />
);
