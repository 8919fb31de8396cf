import {Text} from '@/components/Text';

import {styles} from './inputs.styles';

/** Visible label above a field. Screen readers use the field's own `accessibilityLabel`. */
export const OnboardingInputHeader = ({text}: {text: string}) => <Text style={styles.label}>{text}</Text>;
