import {StatusBarSpace} from '@/components/StatusBarSpace';

import {styles} from './navigationHeader.styles';

/** Takes a header's colour up to the screen's edge, also where the screen itself is light. */
export const StatusBarBackground = () => <StatusBarSpace style={styles.ground} />;
