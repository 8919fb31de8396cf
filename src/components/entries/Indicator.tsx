import type {StyleProp, TextStyle} from 'react-native';

import {Text} from '@/components/Text';
import type {ContestEntry} from '@/services/records';
import {t} from '@/i18n';
import {getColorsForIndicator} from '@/theme';

import {styles} from './entries.styles';

type Props = {
  indicator: ContestEntry['indicator'];
  backgroundColor?: string;
  textStyle?: StyleProp<TextStyle>;
};

/** Label with an entry's result. Hidden if the entry lost. */
export function Indicator({
  indicator,
  backgroundColor = getColorsForIndicator(indicator).backgroundColor,
  textStyle,
}: Props) {
  // The server may send new results that have no translation yet.
  const label = t(`entries.indicators.${indicator}`, '');
  if (!label || indicator === 'lose') return null;
  return <Text style={[styles.indicator, {backgroundColor}, textStyle]}>{label}</Text>;
}
