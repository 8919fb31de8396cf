import {useEffect, type ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';

import {FieldsLockedContext} from '@/components';
import {clearPageFailure, useNavigation} from '@/navigation';
import {createThemedStyles, scaledWidth, wp} from '@/theme';

type Props = {
  /** Disables the fields. Set this while the form is being submitted. */
  isLocked: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Container for the fields of a form. Clears the failure banner when a field gets focus or the form unmounts. */
export function FormFields({isLocked, style, children}: Props) {
  const {isOnTop} = useNavigation();
  useEffect(
    () => () => {
      if (isOnTop()) clearPageFailure();
    },
    [isOnTop],
  );

  return (
    <FieldsLockedContext value={isLocked}>
      {/* Closes the failure banner, because it can cover the focused field. */}
      <View style={[styles.fields, style]} onFocus={clearPageFailure}>
        {children}
      </View>
    </FieldsLockedContext>
  );
}

const {styles} = createThemedStyles({
  // Matches the width of the text fields, which is 83% of the screen.
  base: {fields: {paddingHorizontal: wp(8.5), paddingVertical: scaledWidth(20)}},
});
