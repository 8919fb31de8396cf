import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

import {Touchable} from '@/platform/touchable';
import {COLORS} from '@/theme';
import {isAndroid} from '@/utils/platform';
import {convertHexToRGBA} from '@/utils/styles';

import {styles} from './BasicButton.styles';

const raised = (elevation: number): ViewStyle =>
  isAndroid()
    ? {elevation}
    : {boxShadow: `0 ${elevation / 2}px ${elevation}px ${convertHexToRGBA(COLORS.SHADOW, 0.4)}`};

const active = raised(6);
const activePressed = raised(3);

type Props = {children?: ReactNode; onPress?: () => void; isActive?: boolean; style?: StyleProp<ViewStyle>};

export function ToggleButton({children, onPress, isActive = false, style}: Props) {
  const stateStyle = (pressed: boolean) => {
    if (pressed) return [isActive && activePressed, {opacity: 0.5}];
    return isActive ? active : {opacity: 0.75};
  };
  return (
    <Touchable
      role="switch"
      aria-checked={isActive}
      onPress={onPress}
      style={({pressed}) => [styles.button, stateStyle(pressed), style]}
    >
      {children}
    </Touchable>
  );
}
