import {useContext, type ComponentPropsWithRef} from 'react';
import {TextInput as NativeTextInput} from 'react-native';

import {useTouchArea} from '@/platform/touchable/useTouchArea';
import {COLORS} from '@/theme';
import {isAndroid} from '@/utils/platform';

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
      // Android would lay it opaque behind marked text, which has the same colour: there it takes the system's.
      {...(isAndroid()
        ? {cursorColor: selectionColor, selectionHandleColor: selectionColor}
        : {selectionColor})}
      editable={editable && !isLocked}
      {...props}
      {...touchArea}
    />
  );
}
