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

/** The pill that names a result. Losses go without one. */
export function Indicator({
  indicator,
  backgroundColor = getColorsForIndicator(indicator).backgroundColor,
  textStyle,
}: Props) {
  // A new kind of result has no name until the texts are renewed.
  const name = t(`entries.indicators.${indicator}`, '');
  if (!name || indicator === 'lose') return null;
  return <Text style={[styles.indicator, {backgroundColor}, textStyle]}>{name}</Text>;
}
