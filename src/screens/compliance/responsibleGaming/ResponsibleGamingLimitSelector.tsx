import {useState} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, OnboardingInputHeader, Picker, SecondaryButton, Text} from '@/components';
import {COLORS} from '@/theme';

import {styles} from './limits.styles';
import type {NewLimit} from './useSetResponsibleGamingLimits';

export type LimitOption = {label: string; value: number | null};

type Props = {
  title: string;
  description: string;
  limitTitle: string;
  limits: LimitOption[];
  /** What holds now; null for no limit. */
  value: number | null;
  /** For a value that others have set and that is none of the options. */
  valueText?: string;
  onPress: (chosen: NewLimit) => void;
  isLoading?: boolean;
  isSaving?: boolean;
  /** Another value may hold by now, so that this one can be saved as well. */
  mayBeOutdated?: boolean;
};

/** Offers the values of one limit. Nothing is asked of the backend before SAVE. */
export function ResponsibleGamingLimitSelector({
  title,
  description,
  limitTitle,
  limits,
  value,
  valueText,
  onPress,
  isLoading = false,
  isSaving = false,
  mayBeOutdated = false,
}: Props) {
  const [choice, setChoice] = useState({instead: value, limit: value});
  // Another value has arrived since: it holds, and whoever wants another one chooses again.
  const chosen = choice.instead === value ? choice.limit : value;
  const isUnchanged = chosen === value && !mayBeOutdated;

  return (
    <View style={styles.selector}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.description}>{description}</Text>
      <View>
        <OnboardingInputHeader text={limitTitle} />
        <Picker
          title={title}
          options={limits}
          value={chosen}
          onChange={limit => setChoice({instead: value, limit})}
          fallbackText={valueText}
        />
      </View>
      <View>
        <SecondaryButton
          text={{i18nKey: 'profile.responsibleGaming.save'}}
          onPress={() => onPress({limit: chosen})}
          disabled={isLoading || isSaving || isUnchanged}
          visualDisable={isLoading || isUnchanged}
          style={styles.save}
        />
        <LoadingSpinner
          loading={isLoading || isSaving}
          size="small"
          color={COLORS.PRIMARY_TEXT}
          container={styles.spinner}
        />
      </View>
    </View>
  );
}
