import type {ComponentPropsWithRef} from 'react';
import {Pressable} from 'react-native';

import {useTouchArea} from './useTouchArea';

type Props = ComponentPropsWithRef<typeof Pressable> & {
  /** At once, when a finger comes down. */
  onTouch?: () => void;
};

/** What a finger presses, always large enough for one. Browsers need a file of their own. */
export const Touchable = ({onTouch, ...props}: Props) => (
  <Pressable onTouchStart={onTouch} {...props} {...useTouchArea(props)} />
);
