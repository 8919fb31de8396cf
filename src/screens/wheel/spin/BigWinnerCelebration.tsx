import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';

import {Confetti, RasterImage} from '@/components';
import {useConfigService} from '@/services';
import {createThemedStyles, NEAR_SQUARE_WINDOWS, Ratios, scaledWidth, wp} from '@/theme';

/** The configuration names them by their ids. */
export const winningImagePaths = [
  {id: 'owl', image: require('@/assets/winStateImages/owl.png')},
  {id: 'trophy', image: require('@/assets/winStateImages/trophy.png')},
  {id: 'crown', image: require('@/assets/winStateImages/crown.png')},
  {id: 'diamond', image: require('@/assets/winStateImages/diamond.png')},
  {id: 'rocket', image: require('@/assets/winStateImages/rocket.png')},
  {id: 'star', image: require('@/assets/winStateImages/star.png')},
  {id: 'coins', image: require('@/assets/winStateImages/coins.png')},
  {id: 'medal', image: require('@/assets/winStateImages/medal.png')},
  {id: 'flame', image: require('@/assets/winStateImages/flame.png')},
];

const square = (share: number) => ({width: wp(share), height: wp(share)});

const {styles} = createThemedStyles({
  base: {
    layer: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
    row: {
      position: 'absolute',
      bottom: scaledWidth(220),
      width: wp(100),
      flexDirection: 'row',
      justifyContent: 'space-around',
    },
    picture: square(50),
    mirrored: {transform: [{scaleX: -1}]},
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({row: {bottom: scaledWidth(200)}, picture: square(40)}),
    ...Ratios.SIXTEEN_BY_NINE({row: {bottom: scaledWidth(200)}, picture: square(33)}),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT({row: {bottom: scaledWidth(205)}, picture: square(20)}),
    // They would cover the payout.
    ...NEAR_SQUARE_WINDOWS({row: {display: 'none'}}),
  },
});

type Props = {
  showConfetti: boolean;
  showImages: boolean;
  isWheelFinished: boolean;
  /** Changes with every spin. */
  resetTrigger: number;
  /** The id of a picture, in place of chance. */
  winningImageOverride?: string;
};

const PICTURES_ARRIVE = 1000;
const CONFETTI_FALLS = 4000;

/** Confetti for a good spin, and company from both sides for a great one. */
export function BigWinnerCelebration({
  showConfetti,
  showImages,
  isWheelFinished,
  resetTrigger,
  winningImageOverride,
}: Props) {
  const arrival = useSharedValue(0);
  const confetti = useSharedValue(0);
  useEffect(() => {
    if (isWheelFinished && showImages) arrival.set(withTiming(1, {duration: PICTURES_ARRIVE}));
    if (isWheelFinished && showConfetti) {
      confetti.set(withTiming(1, {duration: CONFETTI_FALLS, easing: Easing.linear}));
    }
    return () => {
      cancelAnimation(arrival);
      cancelAnimation(confetti);
    };
  }, [isWheelFinished, showImages, showConfetti, arrival, confetti]);
  useEffect(() => {
    arrival.set(0);
    confetti.set(0);
  }, [resetTrigger, arrival, confetti]);

  return (
    <View aria-hidden style={styles.layer}>
      <Pictures key={resetTrigger} arrival={arrival} override={winningImageOverride} />
      {showConfetti && <Confetti animationTimer={confetti} />}
    </View>
  );
}

/** Two of a kind, which come in from the sides and face each other. */
function Pictures({arrival, override}: {arrival: SharedValue<number>; override?: string}) {
  const configService = useConfigService();
  const [picture] = useState(() => {
    const supported = configService.getValue<unknown>('defaults.wheels.supportedCelebrationImages');
    const available =
      Array.isArray(supported) && supported.length
        ? winningImagePaths.filter(({id}) => supported.includes(id))
        : winningImagePaths;
    return (
      available.find(({id}) => id === override) ?? available[Math.floor(Math.random() * available.length)]
    );
  });
  const halfWidth = wp(50);
  const fromLeft = useAnimatedStyle(() => ({
    transform: [{translateX: -halfWidth * (1 - arrival.get())}],
  }));
  const fromRight = useAnimatedStyle(() => ({
    transform: [{translateX: halfWidth * (1 - arrival.get())}],
  }));
  if (!picture) return null;
  const image = <RasterImage source={picture.image} alt="" style={styles.picture} />;
  return (
    <View style={styles.row}>
      <Animated.View style={fromLeft}>{image}</Animated.View>
      <Animated.View style={fromRight}>
        <View style={styles.mirrored}>{image}</View>
      </Animated.View>
    </View>
  );
}
