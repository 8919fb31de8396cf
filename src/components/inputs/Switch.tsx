import {useContext, useEffect} from 'react';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

import {Touchable} from '@/platform/touchable';
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

import {FieldLock} from './FieldLock';

const THUMB = scaledWidth(22);
const GAP = scaledWidth(3);
const TRACK = scaledWidth(50);

const {styles} = createThemedStyles({
  base: {
    track: {
      width: TRACK,
      padding: GAP,
      borderRadius: THUMB,
      backgroundColor: COLORS.BASE_BORDER,
    },
    thumb: {width: THUMB, height: THUMB, borderRadius: THUMB / 2, backgroundColor: COLORS.WHITE},
  },
});

type Props = {
  /** What it turns on. */
  accessibilityLabel: string;
  value: boolean;
  /** The caller holds the state, so the switch moves only with `value`. */
  onValueChange: (value: boolean) => void;
  /** Of the track, while it is on. */
  color?: string;
};

/** On or off, alike on every phone and large enough for a finger, which not all of their own are. */
export function Switch({accessibilityLabel, value, onValueChange, color = COLORS.SUCCESS}: Props) {
  const isLocked = useContext(FieldLock);
  const position = useSharedValue(Number(value));
  useEffect(() => position.set(withTiming(Number(value), {duration: 150})), [value, position]);
  const slide = useAnimatedStyle(() => ({
    transform: [{translateX: position.get() * (TRACK - THUMB - 2 * GAP)}],
  }));
  return (
    <Touchable
      role="switch"
      aria-checked={value}
      aria-label={accessibilityLabel}
      disabled={isLocked}
      onPress={() => onValueChange(!value)}
      style={[styles.track, value && {backgroundColor: color}]}
    >
      <Animated.View style={[styles.thumb, slide]} />
    </Touchable>
  );
}
