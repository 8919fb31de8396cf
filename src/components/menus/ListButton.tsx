/*
 * Draws menu rows in which a label sits between an optional icon and an arrow. `key` and `hidden`
 * are left out of the props because `List.tsx` uses them up before it renders a row. In both
 * variants the caller's `style` comes last, so it wins over the shared row styles.
 */
import type {ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {Text} from '@/components/Text';
import {Product} from '@/constants/edition';
import {ChevronRightIcon, ExternalLinkIcon} from '@/icons';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './menus.styles';

export type ListRow = {
  key: string;
  text: string;
  icon?: ReactNode;
  /** Defaults to a chevron. `none` leaves the space empty. */
  rightIcon?: 'none' | 'external';
  onPress?: () => void;
  disabled?: boolean;
  hidden?: boolean;
  style?: StyleProp<ViewStyle>;
};

const externalColor = Product.select({
  default: COLORS.PRIMARY_TEXT,
  sports_tessel: COLORS.SECONDARY_TEXT,
});

/**
 * An undefined `kind` falls through to the chevron. For `none`, the caller's fixed-width wrapper
 * stays in place, so labels end at the same position with or without an arrow.
 */
function RightIcon({kind}: {kind?: ListRow['rightIcon']}) {
  if (kind === 'none') return null;
  if (kind === 'external') return <ExternalLinkIcon width={scaledWidth(24)} color={externalColor} />;
  return <ChevronRightIcon width={scaledWidth(10)} color={COLORS.PRIMARY_TEXT} />;
}

export function ListButton({
  text,
  icon,
  rightIcon,
  onPress,
  disabled,
  style,
}: Omit<ListRow, 'key' | 'hidden'>) {
  // Without an icon its wrapper is left out too, so the label starts 24 + 16 = 40 scaled units
  // further left.
  return (
    <PressableOpacity onPress={onPress} disabled={disabled} style={[styles.row, style]}>
      {icon && <View style={styles.icon}>{icon}</View>}
      <Text style={styles.label}>{text}</Text>
      <View style={styles.rightIcon}>
        <RightIcon kind={rightIcon} />
      </View>
    </PressableOpacity>
  );
}

/** Taller menu row with space for a badge in `icon`. */
export function BadgeListButton({
  text,
  icon,
  onPress,
  disabled,
  style,
}: Pick<ListRow, 'text' | 'icon' | 'onPress' | 'disabled' | 'style'>) {
  // The badge's wrapper renders even without an `icon`, which keeps the labels aligned.
  // `BadgeList` may pass a `rightIcon`, but it has no effect here.
  return (
    <PressableOpacity onPress={onPress} disabled={disabled} style={[styles.row, styles.badgeRow, style]}>
      <View style={styles.badge}>{icon}</View>
      <Text style={styles.badgeLabel}>{text}</Text>
      <View style={styles.rightIcon}>
        <RightIcon />
      </View>
    </PressableOpacity>
  );
}
