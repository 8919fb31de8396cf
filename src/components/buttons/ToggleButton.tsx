import type {ReactNode} from 'react';
import {Pressable, type StyleProp, type ViewStyle} from 'react-native';

import {COLORS} from '@/theme/colors';
import {isAndroid} from '@/utils/platform';
import {convertHexToRGBA} from '@/utils/styles';

import {lowButtonSlop, styles} from './BasicButton';
import {HitArea} from './HitArea';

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
    <Pressable
      role="switch"
      aria-checked={isActive}
      onPress={onPress}
      hitSlop={lowButtonSlop}
      style={({pressed}) => [styles.button, stateStyle(pressed), style]}
    >
      <HitArea slop={lowButtonSlop} />
      {children}
    </Pressable>
  );
}
