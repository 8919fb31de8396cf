/*
 * Renders a two-state switch directly on `Touchable`. The parent owns `isActive`: a press just
 * calls `onPress`, and the resting look changes when the new value comes back as a prop.
 */
import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

import {Touchable} from '@/platform/touchable';
import {COLORS} from '@/theme';
import {isAndroid} from '@/utils/platform';
import {convertHexToRGBA} from '@/utils/styles';

import {styles} from './BasicButton.styles';

function getShadowStyle(elevation: number): ViewStyle {
  if (isAndroid()) return {elevation};
  // An elevation of 6 gives a shadow that is 3px lower than the button and blurred by 6px.
  return {boxShadow: `0 ${elevation / 2}px ${elevation}px ${convertHexToRGBA(COLORS.SHADOW, 0.4)}`};
}

const activeShadow = getShadowStyle(6);
const pressedActiveShadow = getShadowStyle(3);

type Props = {children?: ReactNode; onPress?: () => void; isActive?: boolean; style?: StyleProp<ViewStyle>};

export function ToggleButton({children, onPress, isActive = false, style}: Props) {
  const getStateStyle = (pressed: boolean) => {
    // An active button keeps a smaller shadow while it's pressed, so it seems to sink.
    if (pressed) return [isActive && pressedActiveShadow, {opacity: 0.5}];
    return isActive ? activeShadow : {opacity: 0.75};
  };
  return (
    <Touchable
      role="switch"
      aria-checked={isActive}
      onPress={onPress}
      style={({pressed}) => [styles.button, getStateStyle(pressed), style]}
    >
      {children}
    </Touchable>
  );
}
