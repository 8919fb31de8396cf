import type {ComponentPropsWithRef} from 'react';
import {TextInput as NativeTextInput} from 'react-native';
import {COLORS} from '@/theme/colors';

export function TextInput({
  allowFontScaling = false,
  selectionColor = COLORS.PRIMARY_TEXT,
  ...props
}: ComponentPropsWithRef<typeof NativeTextInput>) {
  return <NativeTextInput allowFontScaling={allowFontScaling} selectionColor={selectionColor} {...props} />;
}
