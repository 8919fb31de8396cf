import type {ComponentPropsWithRef} from 'react';
import {Text as NativeText} from 'react-native';
import type {TextStyle} from 'react-native';
import {isAndroid} from '@/utils/platform';

/** Centers text vertically in taller boxes. Not for browsers, which would move bold words out of their line. */
const verticallyCentered: TextStyle | undefined = isAndroid() ? {textAlignVertical: 'center'} : undefined;

/** Text that ignores the OS's font size by default, because the layouts only fit the font sizes of the design. */
export function Text({allowFontScaling = false, style, ...props}: ComponentPropsWithRef<typeof NativeText>) {
  return <NativeText allowFontScaling={allowFontScaling} style={[verticallyCentered, style]} {...props} />;
}
