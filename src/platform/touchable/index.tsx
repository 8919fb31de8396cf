import {use, type ComponentPropsWithRef} from 'react';
import {Pressable, type ViewProps} from 'react-native';

import {InScrollViewContext} from './InScrollViewContext';
import {useTouchArea} from './useTouchArea';

/** Delay in milliseconds. Matches native controls in scroll views. */
const PRESS_DELAY = 100;

type Props = ComponentPropsWithRef<typeof Pressable> & {
  /** Called as soon as a touch starts. */
  onTouch?: () => void;
};

const doNothing = () => {};

/** A `Pressable` with a touch area of at least `MIN_TOUCH_SIZE`. */
export const Touchable = ({onTouch, ...props}: Props) => (
  <Pressable
    onTouchStart={onTouch}
    // By default, VoiceOver taps the center of the control, which another view may cover.
    onAccessibilityTap={(props.disabled ? doNothing : props.onPress) as ViewProps['onAccessibilityTap']}
    // Prevents controls from flashing when the player scrolls.
    unstable_pressDelay={use(InScrollViewContext) ? PRESS_DELAY : undefined}
    {...props}
    {...useTouchArea(props)}
  />
);
