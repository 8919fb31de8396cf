import type {ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';

import {FieldLock} from '@/components';

type Props = {
  /** The form works on what its fields hold. Nobody changes it meanwhile, so what is saved is what is shown. */
  isLocked: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

export const Fields = ({isLocked, style, children}: Props) => (
  <FieldLock value={isLocked}>
    <View style={style}>{children}</View>
  </FieldLock>
);
