/*
 * Renders a rounded, pressable option with a title, a checkmark while it is selected and an
 * optional count. It holds no selection state: the parent passes `isSelected` and reacts to
 * `onPress`. A surrounding `FieldsLockedContext` can also block presses.
 */
import {useContext} from 'react';
import {View, type LayoutChangeEvent, type StyleProp, type ViewStyle} from 'react-native';

import {FieldsLockedContext} from '@/components/inputs/FieldsLockedContext';
import {Text} from '@/components/Text';
import type {PickEmPrizeTypes} from '@/constants/schema';
import {Correct} from '@/icons';
import {prizeConfigs} from '@/illustrations/prizeConfigs';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

import {PressableOpacity} from './PressableOpacity';

/**
 * Each radius is half the height, 18 of 36 and 11 of 22, which makes the ends round, so change
 * them together. The badge's `minWidth` equals its height, so a short count gives a circle and a
 * longer one widens it.
 */
const {styles} = createThemedStyles({
  base: {
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      height: scaledWidth(36),
      borderRadius: scaledWidth(18),
      borderWidth: scaledWidth(2),
      borderColor: COLORS.BASE_BORDER,
      backgroundColor: COLORS.BASE_BORDER,
    },
    checkmark: {marginRight: scaledWidth(5)},
    title: {...Typography.RUBRIC_3},
    countBadge: {
      height: scaledWidth(22),
      minWidth: scaledWidth(22),
      marginLeft: scaledWidth(6),
      paddingHorizontal: scaledWidth(6),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaledWidth(11),
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    count: {...Typography.BODY_MEDIUM, color: COLORS.TERTIARY_TEXT},
  },
});

type Props = {
  title: string;
  onPress: () => void;
  isSelected?: boolean;
  disabled?: boolean;
  /** Count shown after the title, unless it's 0. */
  number?: number;
  /**
   * Selects the `chosen` style from `prizeConfigs`, so it has no effect on an unselected pill.
   */
  prizeType?: PickEmPrizeTypes;
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
};

/** One option in a row of choices, such as games or amounts. */
export function PillButton({
  title,
  onPress,
  isSelected = false,
  disabled = false,
  number,
  prizeType = 'default',
  style,
  onLayout,
}: Props) {
  // A lock disables the pill but isn't passed to `visualDisable`, which depends on the `disabled`
  // prop alone.
  const isLocked = useContext(FieldsLockedContext);
  // `Boolean(number)` matters below: with a bare `number &&`, a count of 0 would be rendered as
  // text outside a `Text`, which React Native doesn't allow.
  return (
    <PressableOpacity
      aria-selected={isSelected}
      countsDoubleTapOnce
      disabled={disabled || isLocked}
      visualDisable={disabled}
      onPress={onPress}
      onLayout={onLayout}
      style={[styles.pill, isSelected && prizeConfigs[prizeType].chosen, style]}
    >
      {isSelected && (
        <View style={styles.checkmark}>
          <Correct width={scaledWidth(15)} color={COLORS.PRIMARY_TEXT} />
        </View>
      )}
      <Text style={styles.title}>{title}</Text>
      {Boolean(number) && (
        <View style={styles.countBadge}>
          <Text style={styles.count}>{number}</Text>
        </View>
      )}
    </PressableOpacity>
  );
}
