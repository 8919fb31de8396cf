import {useState} from 'react';
import {View} from 'react-native';
import {Easing, type EasingFunction, type SharedValue} from 'react-native-reanimated';

import {Flipper, PressableOpacity, Text} from '@/components';
import {GAEvents} from '@/constants/analytics';
import {t} from '@/i18n';
import {haptics, type HapticKind} from '@/platform/haptics';
import {useGoogleAnalyticsService} from '@/services';
import type {WheelLayout} from '@/services/records';
import {scaledWidth} from '@/theme';

import {makeWheel, type TextFormatter} from './makeWheel';
import {RotatingLayer} from './RotatingLayer';
import {useWheelAnimation} from './useWheelAnimation';
import {WheelFace} from './WheelFace';
import {styles} from './WheelOfFortune.styles';
import {WheelRim} from './WheelRim';

const defaultEasing = Easing.bezierFn(0.25, 0.1, 0.25, 1);

type Props = {
  segments: WheelLayout;
  /** `0` renders a static wheel. A wheel spins only once, so remount it for each spin. */
  spin: number;
  /** Index of the segment to stop on. */
  winner: number;
  /** Receives the index of the segment under the pointer. */
  activeSegment: SharedValue<number>;
  /** Width of the whole area, before scaling with `scaledWidth`. The wheel itself is 40 points narrower. */
  width: number;
  onSpinEnd?: (index: number) => void;
  textFormatter?: TextFormatter;
  /** In milliseconds. */
  duration?: number;
  minWheelSpins?: number;
  easing?: EasingFunction;
  /** Plays haptic feedback when the segment under the pointer changes. */
  haptics?: boolean;
  hapticsVersion?: HapticKind;
  /** Renders a static wheel without a pointer, for tutorials. */
  nonInteractiveDemoWheel?: boolean;
};

function createWheelLayout({
  segments,
  width,
  textFormatter,
}: Pick<Props, 'segments' | 'width' | 'textFormatter'>) {
  const radius = width / 2 - 15;
  const scale = (2 * radius) / 400;
  const fontSize = scaledWidth(24) * scale;
  const slices = makeWheel({segments, radius, scale, fontSize, textFormatter});
  return {radius, scale, fontSize, slices};
}

/** Renders a wheel that spins once and stops on the `winner` segment. */
export function WheelOfFortune({
  segments,
  spin,
  winner,
  activeSegment,
  width,
  onSpinEnd,
  textFormatter,
  duration = 8000,
  minWheelSpins,
  easing = defaultEasing,
  haptics: hasHaptics = false,
  hapticsVersion = 'impactLight',
  nonInteractiveDemoWheel: isDemo = false,
}: Props) {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const [{radius, scale, fontSize, slices}] = useState(() =>
    createWheelLayout({segments, width, textFormatter}),
  );
  const [arcs] = useState(() => slices.map(({arc}) => arc));
  const {isFinished, isSpinning, endSpin, layerProps} = useWheelAnimation({
    arcs,
    winner,
    shouldSpin: spin !== 0 && !isDemo,
    minWheelSpins,
    duration,
    easing,
    activeSegment,
    onSliceChange: hasHaptics ? () => haptics.play(hapticsVersion) : undefined,
    onEnd: onSpinEnd,
  });
  const skipAnimation = () => {
    endSpin();
    void googleAnalyticsService.logEvent(GAEvents.WHEELS_SKIP_ANIMATION);
  };

  const size = scaledWidth(width - 40);
  const hubSize = scaledWidth(150 * scale);
  const hubStyle = [styles.hub, {width: hubSize, height: hubSize, borderRadius: hubSize / 2}];
  // Rotates the first segment of a demo wheel to the top.
  const demoAngle = -(arcs[0]?.endAngle ?? 0) / 2;
  return (
    <View style={[styles.area, {height: scaledWidth(width)}]}>
      <View aria-hidden style={styles.layer}>
        <WheelRim size={size} />
      </View>
      <View aria-hidden style={styles.layer}>
        <RotatingLayer {...layerProps} restAngle={isDemo ? demoAngle : layerProps.restAngle}>
          <WheelFace
            slices={slices}
            radius={radius}
            width={width}
            size={size}
            fontSize={fontSize}
            winner={isFinished ? winner : undefined}
          />
        </RotatingLayer>
      </View>
      {isSpinning ? (
        <PressableOpacity activeOpacity={0.66} onPress={skipAnimation} style={hubStyle}>
          <Text style={styles.skip}>{t('wheels.wheel.skip')}</Text>
        </PressableOpacity>
      ) : (
        <View style={hubStyle} />
      )}
      {!isDemo && (
        <View aria-hidden style={styles.pointer}>
          <Flipper width={scaledWidth(0.045 * width)} />
        </View>
      )}
    </View>
  );
}
