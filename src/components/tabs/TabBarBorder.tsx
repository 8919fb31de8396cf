import {View} from 'react-native';

import {styles} from './tabs.styles';

/** Closes off a header or a tab screen at its bottom. */
export const TabBarBorder = () => <View style={styles.hairline} />;
