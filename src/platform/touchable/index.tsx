import type {ComponentPropsWithRef} from 'react';
import {Pressable} from 'react-native';

import {useTouchArea} from './useTouchArea';

/** What a finger presses, always large enough for one. Browsers need a file of their own. */
export const Touchable = (props: ComponentPropsWithRef<typeof Pressable>) => (
  <Pressable {...props} {...useTouchArea(props)} />
);
