/*
 * Lays out its buttons in a centered row of fixed width, above the bottom inset. The row is 314
 * units wide before scaling, so two buttons get 314 / 2 - 8 = 149 units each, and a single one
 * gets 306.
 */
import {View} from 'react-native';

import {SecondaryButton} from '@/components/buttons/SecondaryButton';
import {COLORS, createThemedStyles, scaledWidth, getBottomInsetStyle} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    bar: {
      width: '100%',
      alignItems: 'center',
      paddingTop: scaledWidth(12),
      ...getBottomInsetStyle(scaledWidth(12)),
      borderTopWidth: scaledWidth(2),
      borderTopColor: COLORS.BASE_BORDER,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    row: {flexDirection: 'row', width: scaledWidth(314)},
    button: {flex: 1, marginHorizontal: scaledWidth(4)},
  },
});

/**
 * `i18nKey` is also the React key, so it must be unique within a bar.
 */
export type BarButton = {i18nKey: string; onPress: () => void};

/** Row of equal-width buttons below a game's instructions. */
export const BottomBar = ({buttons}: {buttons: BarButton[]}) => (
  <View style={styles.bar}>
    <View style={styles.row}>
      {buttons.map(({i18nKey, onPress}) => (
        <SecondaryButton key={i18nKey} text={{i18nKey}} onPress={onPress} style={styles.button} />
      ))}
    </View>
  </View>
);
