import {StatusBarSpace} from '@/components/StatusBarSpace';

import {themedStyles} from './navigationHeader.styles';

/** Takes a header's colour up to the screen's edge, also where the screen itself is light. */
export const StatusBarGround = () => <StatusBarSpace style={themedStyles.styles.ground} />;
