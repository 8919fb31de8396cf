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

import {WheelFace} from './WheelFace';
import {makeWheel, type TextFormatter} from './makeWheel';
import {WheelRim} from './WheelRim';
import {TurningLayer} from './TurningLayer';
import {useWheelAnimation} from './useWheelAnimation';
import {styles} from './WheelOfFortune.styles';

const defaultEasing = Easing.bezierFn(0.25, 0.1, 0.25, 1);

type Props = {
  segments: WheelLayout;
  /** 0 keeps the wheel still; each spin takes a new wheel. */
  spin: number;
  /** The index of the segment to stop on. */
  winner: number;
  /** Follows the segment under the pointer. */
  activeSegment: SharedValue<number>;
  /** In points of the design; the rim is 40 narrower. */
  width: number;
  onSpinEnd?: (index: number) => void;
  textFormatter?: TextFormatter;
  /** In milliseconds. */
  duration?: number;
  minWheelSpins?: number;
  easing?: EasingFunction;
  /** One tick for each segment that passes the pointer. */
  haptics?: boolean;
  hapticsVersion?: HapticKind;
  /** Only shows what there is to win. */
  nonInteractiveDemoWheel?: boolean;
};

/** Everything that doesn't change while the wheel is there, in its own units. */
function layOut({segments, width, textFormatter}: Pick<Props, 'segments' | 'width' | 'textFormatter'>) {
  const radius = width / 2 - 15;
  const scale = (2 * radius) / 400;
  const fontSize = scaledWidth(24) * scale;
  return {radius, scale, fontSize, slices: makeWheel({segments, radius, scale, fontSize, textFormatter})};
}

/** A wheel that turns to where it was decided beforehand. */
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
  const [{radius, scale, fontSize, slices}] = useState(() => layOut({segments, width, textFormatter}));
  const [arcs] = useState(() => slices.map(({arc}) => arc));
  const {isFinished, isTurning, end, layerProps} = useWheelAnimation({
    arcs,
    winner,
    hasSpin: spin !== 0 && !isDemo,
    minWheelSpins,
    duration,
    easing,
    activeSegment,
    onPass: hasHaptics ? () => haptics.play(hapticsVersion) : undefined,
    onEnd: onSpinEnd,
  });
  const skip = () => {
    end();
    void googleAnalyticsService.logEvent(GAEvents.WHEELS_SKIP_ANIMATION);
  };

  const size = scaledWidth(width - 40);
  const hubSize = scaledWidth(150 * scale);
  const hub = [styles.hub, {width: hubSize, height: hubSize, borderRadius: hubSize / 2}];
  return (
    <View style={[styles.area, {height: scaledWidth(width)}]}>
      <View aria-hidden style={styles.layer}>
        <WheelRim size={size} />
      </View>
      <View aria-hidden style={styles.layer}>
        <TurningLayer
          {...layerProps}
          restAngle={isDemo ? -(arcs[0]?.endAngle ?? 0) / 2 : layerProps.restAngle}
        >
          <WheelFace
            slices={slices}
            radius={radius}
            width={width}
            size={size}
            fontSize={fontSize}
            winner={isFinished ? winner : undefined}
          />
        </TurningLayer>
      </View>
      {isTurning ? (
        <PressableOpacity activeOpacity={0.66} onPress={skip} style={hub}>
          <Text style={styles.skip}>{t('wheels.wheel.skip')}</Text>
        </PressableOpacity>
      ) : (
        <View style={hub} />
      )}
      {!isDemo && (
        <View aria-hidden style={styles.pointer}>
          <Flipper width={scaledWidth(0.045 * width)} />
        </View>
      )}
    </View>
  );
}
