import {useContext, type ComponentPropsWithRef} from 'react';
import {TextInput as NativeTextInput} from 'react-native';

import {useTouchArea} from '@/platform/touchable/useTouchArea';
import {COLORS} from '@/theme';

import {FieldLock} from './inputs/FieldLock';

export function TextInput({
  allowFontScaling = false,
  selectionColor = COLORS.PRIMARY_TEXT,
  editable = true,
  ...props
}: ComponentPropsWithRef<typeof NativeTextInput>) {
  const isLocked = useContext(FieldLock);
  const touchArea = useTouchArea(props);
  return (
    <NativeTextInput
      allowFontScaling={allowFontScaling}
      selectionColor={selectionColor}
      editable={editable && !isLocked}
      {...props}
      {...touchArea}
    />
  );
}
