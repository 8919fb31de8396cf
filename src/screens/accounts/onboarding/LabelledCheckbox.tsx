import {View} from 'react-native';

import {Checkbox, Text} from '@/components';
import {scaledWidth} from '@/utils';

import {themedStyles} from './onboarding.styles';

const {styles} = themedStyles;

type Props = {label: string; isChecked: boolean; onChange: () => void};

/** A press on the words counts too. */
export const LabelledCheckbox = ({label, isChecked, onChange}: Props) => (
  <View style={styles.checkboxRow}>
    <Checkbox accessibilityLabel={label} isChecked={isChecked} onChange={onChange} size={scaledWidth(24)} />
    <Text style={styles.checkboxLabel} onPress={onChange}>
      {label}
    </Text>
  </View>
);
