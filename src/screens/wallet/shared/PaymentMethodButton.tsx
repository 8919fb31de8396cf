import type {ReactElement} from 'react';
import {View} from 'react-native';

import {PressableOpacity, Popular, Stopwatch, Text} from '@/components';
import {t} from '@/i18n';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './PaymentMethodButton.styles';

export const TagTypes = {fastest: 'fastest', popular: 'popular'} as const;
export type TagTypes = (typeof TagTypes)[keyof typeof TagTypes];

const tags = {
  fastest: {text: 'wallet.withdrawals.paymentMethodButton.isFastestIcon', Icon: Stopwatch},
  popular: {text: 'wallet.withdrawals.paymentMethodButton.mostPopular', Icon: Popular},
} as const;

function Tag({type}: {type: TagTypes}) {
  const {text, Icon} = tags[type];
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
  subtitle?: string;
  icon?: ReactElement;
  /** Each with a key. */
  extraIcons?: ReactElement[];
  disabled?: boolean;
  tag?: TagTypes;
};

/** One way for money to come in or go out. */
export const PaymentMethodButton = ({onPress, title, subtitle, icon, extraIcons, disabled, tag}: Props) => (
  <PressableOpacity onPress={onPress} disabled={disabled} style={styles.method}>
    <View style={styles.name}>
      <View style={styles.line}>
        {icon}
        <Text style={styles.title}>{title}</Text>
      </View>
      {Boolean(subtitle) && <Text style={styles.subtitle}>{subtitle}</Text>}
    </View>
    <View style={styles.marks}>
      {extraIcons && <View style={styles.icons}>{extraIcons}</View>}
      {tag && <Tag type={tag} />}
    </View>
  </PressableOpacity>
);
