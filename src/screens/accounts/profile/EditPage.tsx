import type {ReactNode} from 'react';
import {View} from 'react-native';

import {KeyboardAvoidingContainer, ModalHeader, OnboardingInputHeader, Text} from '@/components';
import {t} from '@/i18n';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {isIOS} from '@/utils';

import {themedStyles} from './EditPage.styles';

const {styles} = themedStyles;

type Props = {
  componentId: string;
  /** Names the texts of the page within those of the profile: header, body, placeholder and button. */
  texts: string;
  /** The field. */
  children: ReactNode;
  isReady: boolean;
  isLoading: boolean;
  onSubmit: () => void;
};

/** A modal that changes one thing about the player. */
export const EditPage = ({componentId, texts, children, isReady, isLoading, onSubmit}: Props) => (
  <View style={styles.page}>
    <KeyboardAvoidingContainer backgroundColor="transparent">
      <ModalHeader componentId={componentId} showLogo style={!isIOS() && styles.header} />
      <Text accessibilityRole="header" style={styles.title}>
        {t(`profile.${texts}.header`)}
      </Text>
      <Text style={styles.body}>{t(`profile.${texts}.body`)}</Text>
      <View style={styles.field}>
        <OnboardingInputHeader text={t(`profile.${texts}.placeholder`)} />
        {children}
      </View>
      <View style={styles.space} />
      <View style={styles.bottomBar}>
        <View style={styles.button}>
          <SubmitButton
            i18nKey={`profile.${texts}.button`}
            onPress={onSubmit}
            isReady={isReady}
            isLoading={isLoading}
          />
        </View>
      </View>
    </KeyboardAvoidingContainer>
  </View>
);
