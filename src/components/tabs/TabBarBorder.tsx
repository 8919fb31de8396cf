import {View} from 'react-native';

import {themedStyles} from './tabs.styles';

/** Closes off a header or a tab screen at its bottom. */
export const TabBarBorder = () => <View style={themedStyles.styles.hairline} />;
