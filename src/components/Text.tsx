import type {ComponentPropsWithRef} from 'react';
import {Text as NativeText} from 'react-native';
import type {TextStyle} from 'react-native';
import {isAndroid} from '@/utils/platform';

/** Only for Android. iOS doesn't support this, and browsers would also shift bold words within a line. */
const verticallyCentered: TextStyle | undefined = isAndroid() ? {textAlignVertical: 'center'} : undefined;

/** Ignores the system font size by default, because our layouts have no space for larger text. */
export function Text({allowFontScaling = false, style, ...props}: ComponentPropsWithRef<typeof NativeText>) {
  return <NativeText allowFontScaling={allowFontScaling} style={[verticallyCentered, style]} {...props} />;
}
