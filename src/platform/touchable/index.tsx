import {use, type ComponentPropsWithRef} from 'react';
import {Pressable, type ViewProps} from 'react-native';

import {InScrollViewContext} from './InScrollViewContext';
import {useTouchArea} from './useTouchArea';

/** In milliseconds. Native controls in scroll views have the same delay. */
const PRESS_DELAY = 100;

type Props = ComponentPropsWithRef<typeof Pressable> & {
  /** Called as soon as a touch starts. */
  onTouch?: () => void;
};

const doNothing = () => {};

/** A `Pressable` whose touch area is never smaller than `MIN_TOUCH_SIZE`. */
export const Touchable = ({onTouch, ...props}: Props) => (
  <Pressable
    onTouchStart={onTouch}
    // Without this handler, VoiceOver taps the center of the control, which a bottom bar or another view may cover.
    onAccessibilityTap={(props.disabled ? doNothing : props.onPress) as ViewProps['onAccessibilityTap']}
    // Prevents controls from flashing when the player scrolls.
    unstable_pressDelay={use(InScrollViewContext) ? PRESS_DELAY : undefined}
    {...props}
    {...useTouchArea(props)}
  />
);
