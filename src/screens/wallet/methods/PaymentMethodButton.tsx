/*
 * Renders a pressable row with an icon, title and optional subtitle at the start, and optional
 * extra icons above a tag at the end.
 */
import type {ReactElement} from 'react';
import {View} from 'react-native';

import {Popular, PressableOpacity, Stopwatch, Text} from '@/components';
import {t} from '@/i18n';
import {COLORS, scaledWidth} from '@/theme';

import {themedStyles} from './methods.styles';

const {styles} = themedStyles;

export const TagTypes = {fastest: 'fastest', popular: 'popular'} as const;
export type TagTypes = keyof typeof TagTypes;

/**
 * Keys must match `TagTypes` and also the style names in `themedStyles`, because `Tag` uses its
 * type to look up both. For example, `fastest` gives the stopwatch, its text and the green
 * background.
 */
const tags = {
  fastest: {Icon: Stopwatch, text: 'wallet.withdrawals.paymentMethodButton.isFastestIcon'},
  popular: {Icon: Popular, text: 'wallet.withdrawals.paymentMethodButton.mostPopular'},
} as const;

function Tag({type}: {type: TagTypes}) {
  const {Icon, text} = tags[type];
  return (
    <View style={[styles.tag, styles[type]]}>
      <Icon width={scaledWidth(12)} color={COLORS.WHITE} />
      <Text style={styles.tagText}>{t(text)}</Text>
    </View>
  );
}

type Props = {
  title: string;
  /**
   * An empty string is treated like a missing subtitle.
   */
  subtitle?: string;
  icon: ReactElement;
  /**
   * Elements need keys because they're rendered as an array. An empty array still renders the end
   * column, so leave this out if there are no icons.
   */
  extraIcons?: ReactElement[];
  tag?: TagTypes;
  disabled?: boolean;
  onPress: () => void;
};

/** One way to pay in or out. */
export const PaymentMethodButton = ({title, subtitle, icon, extraIcons, tag, disabled, onPress}: Props) => (
  <PressableOpacity aria-label={title} disabled={disabled} onPress={onPress} style={styles.method}>
    <View style={styles.names}>
      <View style={styles.name}>
        {icon}
        <Text style={styles.title}>{title}</Text>
      </View>
      {Boolean(subtitle) && <Text style={styles.subtitle}>{subtitle}</Text>}
    </View>
    {(extraIcons || tag) && (
      <View style={styles.extras}>
        {extraIcons && <View style={styles.icons}>{extraIcons}</View>}
        {tag && <Tag type={tag} />}
      </View>
    )}
  </PressableOpacity>
);
