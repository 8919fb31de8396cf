/*
 * Renders a pressable row for one payment method, with its title on the left and optional icons
 * and a tag on the right. The tag's type selects its text, icon and background color, the last
 * from the style of the same name.
 */
import type {ReactElement} from 'react';
import {View} from 'react-native';

import {PressableOpacity, Popular, Stopwatch, Text} from '@/components';
import {t} from '@/i18n';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './PaymentMethodButton.styles';

/**
 * The constant and the type share a name, so one import serves both as `TagTypes.fastest` and as
 * the union of the two strings.
 */
export const TagTypes = {fastest: 'fastest', popular: 'popular'} as const;
export type TagTypes = (typeof TagTypes)[keyof typeof TagTypes];

/**
 * Needs an entry for each tag type. The texts are translation keys, which are translated on each
 * render.
 */
const tagConfigs = {
  fastest: {text: 'wallet.withdrawals.paymentMethodButton.isFastestIcon', Icon: Stopwatch},
  popular: {text: 'wallet.withdrawals.paymentMethodButton.mostPopular', Icon: Popular},
} as const;

function Tag({type}: {type: TagTypes}) {
  const {text, Icon} = tagConfigs[type];
  return (
    <View style={[styles.tag, styles[type]]}>
      <Icon width={scaledWidth(12)} color={COLORS.WHITE} />
      <Text style={styles.tagText}>{t(text)}</Text>
    </View>
  );
}

type Props = {
  onPress: () => void;
  title: string;
  /**
   * An empty string counts as no subtitle. `Boolean` keeps the bare string out of the `View`,
   * because React Native allows strings only inside `Text`.
   */
  subtitle?: string;
  icon?: ReactElement;
  /** Each element needs a `key`. */
  extraIcons?: ReactElement[];
  disabled?: boolean;
  tag?: TagTypes;
};

export const PaymentMethodButton = ({onPress, title, subtitle, icon, extraIcons, disabled, tag}: Props) => (
  <PressableOpacity onPress={onPress} disabled={disabled} style={styles.method}>
    <View style={styles.labels}>
      <View style={styles.titleRow}>
        {icon}
        <Text style={styles.title}>{title}</Text>
      </View>
      {Boolean(subtitle) && <Text style={styles.subtitle}>{subtitle}</Text>}
    </View>
    <View style={styles.badges}>
      {extraIcons && <View style={styles.icons}>{extraIcons}</View>}
      {tag && <Tag type={tag} />}
    </View>
  </PressableOpacity>
);
