/*
 * Renders one fixed message in the middle of a themed, full-size view, without props, state or
 * navigation, so a screen can use it without passing anything in.
 */
import {View} from 'react-native';

import {Text} from '@/components';
import {COLORS, createThemedStyles, Typography} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    screen: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
    text: {...Typography.TITLE},
  },
});

/** Placeholder for screens that an edition doesn't offer. */
export const NotSupported = () => (
  <View style={styles.screen}>
    <Text style={styles.text}>Feature Not Supported</Text>
  </View>
);
