import {useState} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, OnboardingInputHeader, Picker, SecondaryButton, Text} from '@/components';
import {COLORS} from '@/theme';

import type {LimitOption} from './createLimitOptions';
import {styles} from './limits.styles';
import type {NewLimit} from './useSetResponsibleGamingLimits';

type Props = {
  title: string;
  description: string;
  limitTitle: string;
  limits: LimitOption[];
  /** The current limit, or null if there is none. */
  value: number | null;
  /** Label for a `value` that isn't one of `limits`. */
  valueText?: string;
  /** Called with the selected limit when the player taps SAVE. */
  onPress: (newLimit: NewLimit) => void;
  isLoading?: boolean;
  isSaving?: boolean;
  /** Keeps SAVE enabled even if the selection matches `value`, because `value` may be outdated. */
  mayBeOutdated?: boolean;
};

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
  const [selection, setSelection] = useState({limit: value, replacedValue: value});
  // Discard the player's selection when `value` changes.
  const selectedLimit = selection.replacedValue === value ? selection.limit : value;
  const isUnchanged = selectedLimit === value && !mayBeOutdated;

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
          value={selectedLimit}
          onChange={limit => setSelection({limit, replacedValue: value})}
          fallbackText={valueText}
        />
      </View>
      <View>
        <SecondaryButton
          text={{i18nKey: 'profile.responsibleGaming.save'}}
          onPress={() => onPress({limit: selectedLimit})}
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
