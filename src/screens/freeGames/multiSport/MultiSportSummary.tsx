import {View} from 'react-native';

import {
  LoadingSpinner,
  MultiSportSummaryChoice,
  PressableOpacity,
  PrimaryButton,
  ScrollView,
  Text,
} from '@/components';
import {t} from '@/i18n';
import {scaledWidth} from '@/theme';

import {styles as sharedStyles} from '../freeGames.styles';
import {styles} from './multiSport.styles';
import type {MultiSportStep} from './steps';

type Props = {
  options: MultiSportStep[];
  scheduled?: string;
  submitMultiSportEntry: () => void;
  hideSummaryAndScroll: (index: number) => void;
  /** It takes no presses yet, and looks like it. */
  isMoving: boolean;
  isSubmitting: boolean;
  isEditing: boolean;
};

function textOf({title, choice, value}: MultiSportStep) {
  const answer = choice ? choice.summary || choice.title : value;
  return answer ? [title, answer].filter(Boolean).join(': ') : '';
}

/** All answers at one glance; each leads back to its question. */
export const MultiSportSummary = ({
  options,
  scheduled = '',
  submitMultiSportEntry,
  hideSummaryAndScroll,
  isMoving,
  isSubmitting,
  isEditing,
}: Props) => (
  <ScrollView contentContainerStyle={styles.summary}>
    <Text accessibilityRole="header" style={styles.summaryTitle}>
      {t('multiSport.myPicks')}
    </Text>
    {options.map((step, index) => (
      <PressableOpacity
        key={step.label}
        accessibilityLabel={textOf(step) || step.title}
        onPress={() => hideSummaryAndScroll(index)}
        style={styles.row}
      >
        <MultiSportSummaryChoice width={scaledWidth(340)} label={step.label} />
        <View style={styles.rowText}>
          <Text numberOfLines={1} style={styles.answer}>
            {textOf(step)}
          </Text>
        </View>
      </PressableOpacity>
    ))}
    <MultiSportContestFooter
      scheduled={scheduled}
      isMoving={isMoving}
      isSubmitting={isSubmitting}
      onPress={submitMultiSportEntry}
      buttonText={t(isEditing ? 'multiSport.savePicks' : 'multiSport.submit')}
    />
  </ScrollView>
);

type FooterProps = Pick<Props, 'isMoving' | 'isSubmitting'> & {
  scheduled: string;
  onPress: () => void;
  buttonText: string;
};

const MultiSportContestFooter = ({scheduled, isMoving, isSubmitting, onPress, buttonText}: FooterProps) => (
  <View style={styles.footer}>
    <Text style={sharedStyles.terms}>{t('multiSport.termsAndConditions', {date: scheduled})}</Text>
    <PrimaryButton
      text={buttonText}
      disabled={isMoving || isSubmitting}
      onPress={onPress}
      style={sharedStyles.submit}
    />
    <LoadingSpinner loading={isSubmitting} container={sharedStyles.sending} />
  </View>
);
