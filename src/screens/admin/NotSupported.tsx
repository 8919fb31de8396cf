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

/** Stands where an edition has nothing to offer. */
export const NotSupported = () => (
  <View style={styles.screen}>
    <Text style={styles.text}>Feature Not Supported</Text>
  </View>
);
