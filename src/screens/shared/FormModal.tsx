/*
 * Lays out a modal form from parts that the caller controls: it keeps no state and only passes
 * values down. The submit button goes into the footer of `FormPage`, which keeps it above the
 * keyboard, while the text and the field scroll.
 */
import type {ReactNode} from 'react';
import {View} from 'react-native';

import {ModalHeader, OnboardingInputHeader, Text} from '@/components';
import {t, type TranslationKey} from '@/i18n';

import {FormFields} from './FormFields';
import {styles} from './FormModal.styles';
import {FormPage} from './FormPage';
import {SubmitButton} from './SubmitButton';

type Props = {
  componentId: string;
  title: TranslationKey;
  body: TranslationKey;
  label: TranslationKey;
  /** The text field. */
  children: ReactNode;
  /**
   * Passed on as the `i18nKey` of the button, so it's a translation key too, despite the plain
   * string type.
   */
  button: string;
  isReady: boolean;
  /**
   * Also locks the fields, so the text can't change while it's being submitted.
   */
  isLoading: boolean;
  onSubmit: () => void;
};

/** A modal with one text field and a submit button. */
export const FormModal = ({
  componentId,
  title,
  body,
  label,
  children,
  button,
  isReady,
  isLoading,
  onSubmit,
}: Props) => (
  <View style={styles.page}>
    <ModalHeader componentId={componentId} showLogo />
    <FormPage
      footer={
        <View style={styles.bottomBar}>
          <View style={styles.button}>
            <SubmitButton i18nKey={button} onPress={onSubmit} isReady={isReady} isLoading={isLoading} />
          </View>
        </View>
      }
    >
      <Text accessibilityRole="header" style={styles.title}>
        {t(title)}
      </Text>
      <Text style={styles.body}>{t(body)}</Text>
      <FormFields isLocked={isLoading} style={styles.field}>
        <OnboardingInputHeader text={t(label)} />
        {children}
      </FormFields>
    </FormPage>
  </View>
);
