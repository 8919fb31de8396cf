import {Text} from '@/components/Text';

import {styles} from './inputs.styles';

/** The label above a field. The field names itself to screen readers. */
export const OnboardingInputHeader = ({text}: {text: string}) => <Text style={styles.label}>{text}</Text>;
