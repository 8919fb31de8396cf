import {StatusBarSpace} from '@/components/StatusBarSpace';

import {styles} from './navigationHeader.styles';

/** Extends the header's color behind the status bar. */
export const StatusBarBackground = () => <StatusBarSpace style={styles.statusBar} />;
