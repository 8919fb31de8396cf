import {View} from 'react-native';

import {styles} from './tabs.styles';

/** Thin line at the bottom of a header or tab screen. */
export const TabBarBorder = () => <View style={styles.hairline} />;
