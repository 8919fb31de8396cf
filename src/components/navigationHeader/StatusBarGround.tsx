import {SafeAreaView} from 'react-native-safe-area-context';

import {themedStyles} from './navigationHeader.styles';

/** Takes a header's colour up to the screen's edge, also where the screen itself is light. */
export const StatusBarGround = () => <SafeAreaView edges={['top']} style={themedStyles.styles.ground} />;
