import {useRef, useState, type ComponentProps} from 'react';
import {Keyboard, View, type TextInput} from 'react-native';

import {OnboardingInput, OnboardingInputHeader, Text, useFastTypingFix} from '@/components';
import {t} from '@/i18n';
import {EmailInput} from '@/screens/shared/EmailInput';

import {applyFieldInput, hasInvalidDate, isFieldValid, type IdentityDraft} from './identityDetails';
import {StateSelect} from './StateSelect';
import type {MissingEmail} from './useMissingEmail';
import {styles} from './VerifyIdentity.styles';

type Field = keyof IdentityDraft;

type Props = {
  missingEmail: MissingEmail;
  draft: IdentityDraft;
  onChange: (change: Partial<IdentityDraft>) => void;
  /** The player goes on from this part of the birthday. */
  onDatePartBlur: (part: 'dobMonth' | 'dobDay') => void;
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
  const inputs = useRef<{[field in Field]?: TextInput | null}>({});
  const [isStateOpen, setIsStateOpen] = useState(false);
  const isDateWrong = hasInvalidDate(draft);

  const focus = (field: Field) => inputs.current[field]?.focus();

  const form = {
    draft,
    onInput: (field: Field, input: TextInput | null) => void (inputs.current[field] = input),
    onChange: (field: Field, entered: string) => {
      const {change, next} = applyFieldInput(draft, field, entered);
      onChange(change);
      if (next) focus(next);
    },
    onFocus: () => setIsStateOpen(false),
  };

  const openStates = () => {
    Keyboard.dismiss();
    setIsStateOpen(true);
  };

  return (
    <>
      {missingEmail.isMissing && (
        <View>
          <OnboardingInputHeader text={t('onboarding.identityVerification.email')} />
          <EmailInput
            accessibilityLabel={t('onboarding.identityVerification.email')}
            value={missingEmail.email}
            error={missingEmail.isWrong}
            onChangeText={missingEmail.change}
            onFocus={form.onFocus}
            returnKeyType="next"
            onSubmitEditing={() => focus('firstName')}
          />
        </View>
      )}
      <Labelled
        {...form}
        field="firstName"
        label={t('onboarding.identityVerification.firstName')}
        autoCapitalize="words"
        autoComplete="given-name"
        textContentType="givenName"
        onSubmitEditing={() => focus('lastName')}
      />
      <Labelled
        {...form}
        field="lastName"
        label={t('onboarding.identityVerification.lastName')}
        autoCapitalize="words"
        autoComplete="family-name"
        textContentType="familyName"
        onSubmitEditing={() => focus('address')}
      />
      <Labelled
        {...form}
        field="address"
        label={t('onboarding.identityVerification.streetAddress')}
        autoCapitalize="words"
        autoComplete="street-address"
        textContentType="streetAddressLine1"
        onSubmitEditing={() => focus('zip')}
      />
      <Labelled
        {...form}
        field="zip"
        label={t('onboarding.identityVerification.zip')}
        keyboardType="numeric"
        autoComplete="postal-code"
        textContentType="postalCode"
        onSubmitEditing={() => focus('city')}
      />
      <View style={styles.row}>
        <Labelled
          {...form}
          field="city"
          label={t('onboarding.identityVerification.city')}
          autoCapitalize="words"
          autoComplete="postal-address-locality"
          textContentType="addressCity"
          onSubmitEditing={openStates}
          style={styles.city}
        />
        <View>
          <OnboardingInputHeader text={t('onboarding.identityVerification.state')} />
          <StateSelect
            label={t('onboarding.identityVerification.state')}
            value={draft.state}
            isOpen={isStateOpen}
            onToggle={isStateOpen ? () => setIsStateOpen(false) : openStates}
            onChange={state => {
              setIsStateOpen(false);
              form.onChange('state', state);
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
          <DatePart
            {...form}
            field="dobMonth"
            onBlur={() => onDatePartBlur('dobMonth')}
            label={t('onboarding.identityVerification.month')}
            isWrong={isDateWrong}
            onSubmitEditing={() => focus('dobDay')}
          />
          <Text style={styles.slash}>/</Text>
          <DatePart
            {...form}
            field="dobDay"
            onBlur={() => onDatePartBlur('dobDay')}
            label={t('onboarding.identityVerification.day')}
            isWrong={isDateWrong}
            onSubmitEditing={() => focus('dobYear')}
          />
          <Text style={styles.slash}>/</Text>
          <DatePart
            {...form}
            field="dobYear"
            label={t('onboarding.identityVerification.year')}
            isWrong={isDateWrong}
            returnKeyType={isSsnVisible ? 'next' : 'go'}
            onSubmitEditing={isSsnVisible ? () => focus('ssnLast4') : onSubmit}
          />
        </View>
      </View>
      {isSsnVisible && (
        <Labelled
          {...form}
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

type DetailProps = Omit<ComponentProps<typeof OnboardingInput>, 'accessibilityLabel' | 'onChange'> & {
  field: Field;
  label: string;
  draft: IdentityDraft;
  onInput: (field: Field, input: TextInput | null) => void;
  onChange: (field: Field, text: string) => void;
  /** For a reason that lies in other fields. */
  isWrong?: boolean;
};

function Detail({field, label, draft, onInput, onChange, isWrong = false, ...props}: DetailProps) {
  const asMeant = useFastTypingFix(draft[field]);
  return (
    <OnboardingInput
      returnKeyType="next"
      {...props}
      accessibilityLabel={label}
      inputRef={input => onInput(field, input)}
      value={draft[field]}
      onChangeText={text => onChange(field, asMeant(text))}
      error={isWrong || (draft[field] !== '' && !isFieldValid(field, draft[field]))}
    />
  );
}

const Labelled = (props: DetailProps) => (
  <View>
    <OnboardingInputHeader text={props.label} />
    <Detail {...props} />
  </View>
);

const DatePart = (props: DetailProps) => (
  <Detail {...props} keyboardType="number-pad" autoComplete="off" style={styles.datePart} />
);
