/*
 * Shows the contest's last page: a row for each step, then the terms and the submit button. It
 * holds no state and acts through callbacks: a row passes its position to `hideSummaryAndScroll`,
 * and the button calls `submitMultiSportEntry`. That position is used as a page index, so
 * `options` must be in the same order as the questions.
 */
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
  /**
   * Falls back to an empty string, which is why the footer can require a `string`.
   */
  scheduled?: string;
  submitMultiSportEntry: () => void;
  hideSummaryAndScroll: (index: number) => void;
  /** True for a moment after the summary opens. Prevents a double tap on the last answer from submitting the picks. */
  ignoresTaps: boolean;
  /**
   * Disables the button as well as showing the spinner, so another tap can't send the picks again
   * meanwhile.
   */
  isSubmitting: boolean;
  isEditing: boolean;
};

/**
 * A choice takes precedence over a typed value, and an empty `summary` falls back to the choice's
 * title. The title "Goals" with the value "3" gives "Goals: 3", or just "3" without a title. An
 * unanswered step gives an empty string, and the row's accessibility label then uses the step's
 * title.
 */
function getAnswerText({title, choice, value}: MultiSportStep) {
  const answer = choice ? choice.summary || choice.title : value;
  return answer ? [title, answer].filter(Boolean).join(': ') : '';
}

/** Lists all answers and lets the player submit them. Tapping an answer opens its question. */
export const MultiSportSummary = ({
  options,
  scheduled = '',
  submitMultiSportEntry,
  hideSummaryAndScroll,
  ignoresTaps,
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
        accessibilityLabel={getAnswerText(step) || step.title}
        onPress={() => hideSummaryAndScroll(index)}
        style={styles.row}
      >
        <MultiSportSummaryChoice width={scaledWidth(340)} label={step.label} />
        <View style={styles.rowText}>
          <Text numberOfLines={1} style={styles.answer}>
            {getAnswerText(step)}
          </Text>
        </View>
      </PressableOpacity>
    ))}
    <MultiSportContestFooter
      scheduled={scheduled}
      ignoresTaps={ignoresTaps}
      isSubmitting={isSubmitting}
      onPress={submitMultiSportEntry}
      buttonText={t(isEditing ? 'multiSport.savePicks' : 'multiSport.submit')}
    />
  </ScrollView>
);

type FooterProps = Pick<Props, 'ignoresTaps' | 'isSubmitting'> & {
  scheduled: string;
  onPress: () => void;
  buttonText: string;
};

/**
 * The spinner follows only `isSubmitting`, so the short pause after the summary opens disables the
 * button without looking like a submission.
 */
const MultiSportContestFooter = ({
  scheduled,
  ignoresTaps,
  isSubmitting,
  onPress,
  buttonText,
}: FooterProps) => (
  <View style={styles.footer}>
    <Text style={sharedStyles.terms}>{t('multiSport.termsAndConditions', {date: scheduled})}</Text>
    <PrimaryButton
      text={buttonText}
      disabled={ignoresTaps || isSubmitting}
      onPress={onPress}
      style={sharedStyles.submitButton}
    />
    <LoadingSpinner loading={isSubmitting} container={sharedStyles.submitSpinner} />
  </View>
);
