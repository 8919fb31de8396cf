import {use, type ComponentPropsWithRef} from 'react';
import {Pressable, type ViewProps} from 'react-native';

import {InScrollViewContext} from './InScrollViewContext';
import {useTouchArea} from './useTouchArea';

/** In milliseconds, as long as the systems' own controls wait. */
const UNTIL_PRESSED = 100;

type Props = ComponentPropsWithRef<typeof Pressable> & {
  /** At once, when a finger comes down. */
  onTouch?: () => void;
};

const ignore = () => {};

/** What a finger presses, always large enough for one. Browsers need a file of their own. */
export const Touchable = ({onTouch, ...props}: Props) => (
  <Pressable
    onTouchStart={onTouch}
    // Else VoiceOver touches the middle of it, and so presses the bar or panel that lies there over a list.
    onAccessibilityTap={(props.disabled ? ignore : props.onPress) as ViewProps['onAccessibilityTap']}
    // Else a page would blink wherever a finger begins to scroll it.
    unstable_pressDelay={use(InScrollViewContext) ? UNTIL_PRESSED : undefined}
    {...props}
    {...useTouchArea(props)}
  />
);
