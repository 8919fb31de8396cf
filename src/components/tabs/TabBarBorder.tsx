import {View} from 'react-native';

import {styles} from './tabs.styles';

/** Thin line at the bottom of a header or a tab screen. */
export const TabBarBorder = () => <View style={styles.hairline} />;
