import {useEffect, type ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';

import {FieldsLockedContext} from '@/components';
import {clearPageFailure, useNavigation} from '@/navigation';
import {createThemedStyles, scaledWidth, wp} from '@/theme';

type Props = {
  /** The form works on what its fields hold. Nobody changes it meanwhile, so what is saved is what is shown. */
  isLocked: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** What went wrong with a form is over when a field is touched again, or another form takes its place. */
export function FormFields({isLocked, style, children}: Props) {
  const {isOnTop} = useNavigation();
  useEffect(() => () => void (isOnTop() && clearPageFailure()), [isOnTop]);

  return (
    <FieldsLockedContext value={isLocked}>
      {/* Its banner may lie over the field that is now corrected. */}
      <View style={[styles.fields, style]} onFocus={clearPageFailure}>
        {children}
      </View>
    </FieldsLockedContext>
  );
}

const {styles} = createThemedStyles({
  // What is left is as wide as a field.
  base: {fields: {paddingHorizontal: wp(8.5), paddingVertical: scaledWidth(20)}},
});
