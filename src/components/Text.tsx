import type {ComponentPropsWithRef} from 'react';
import {Text as NativeText} from 'react-native';
import type {TextStyle} from 'react-native';
import {isAndroid} from '@/utils/platform';

/** Android only. iOS ignores `textAlignVertical`, and in browsers, it misplaces nested bold text. */
const verticallyCentered: TextStyle | undefined = isAndroid() ? {textAlignVertical: 'center'} : undefined;

/** Ignores the system font size by default, because our layouts have no space for larger text. */
export function Text({allowFontScaling = false, style, ...props}: ComponentPropsWithRef<typeof NativeText>) {
  return <NativeText allowFontScaling={allowFontScaling} style={[verticallyCentered, style]} {...props} />;
}
