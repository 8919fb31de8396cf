import type {ComponentPropsWithRef} from 'react';
import {Text as NativeText} from 'react-native';
import type {TextStyle} from 'react-native';
import {isAndroid} from '@/utils/platform';

/** Only Android centres text in a taller box; a browser would lift bold words out of their line instead. */
const centred: TextStyle | undefined = isAndroid() ? {textAlignVertical: 'center'} : undefined;

/** Every text of the client: the layouts are made for the design's sizes, so the system's text size is ignored. */
export function Text({allowFontScaling = false, style, ...props}: ComponentPropsWithRef<typeof NativeText>) {
  return <NativeText allowFontScaling={allowFontScaling} style={[centred, style]} {...props} />;
}
