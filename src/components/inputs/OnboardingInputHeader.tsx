import {Text} from '@/components/Text';

import {themedStyles} from './inputs.styles';

/** The label above a field. The field names itself to screen readers. */
export const OnboardingInputHeader = ({text}: {text: string}) => (
  <Text style={themedStyles.styles.label}>{text}</Text>
);
