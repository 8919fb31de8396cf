/*
 * Slides a pair of images in from the sides and runs confetti once the wheel has finished. Two
 * shared values hold the progress of the animations, so they advance without re-rendering. One
 * effect starts and cancels them, and another sets them back to 0 for the next spin. The image is
 * chosen when its component mounts, and `resetTrigger` is also its key, so a new spin chooses
 * again.
 */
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

/** The remote configuration can limit which images are used by listing their IDs. */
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

/**
 * Uses the window width for both sides, so the image stays square whatever the window height is.
 */
const getSquare = (widthPercentage: number) => ({width: wp(widthPercentage), height: wp(widthPercentage)});

const {styles} = createThemedStyles({
  base: {
    layer: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
    images: {
      position: 'absolute',
      bottom: scaledWidth(220),
      width: wp(100),
      flexDirection: 'row',
      justifyContent: 'space-around',
    },
    image: getSquare(50),
    mirrored: {transform: [{scaleX: -1}]},
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({
      images: {bottom: scaledWidth(200)},
      image: getSquare(40),
    }),
    ...Ratios.SIXTEEN_BY_NINE({images: {bottom: scaledWidth(200)}, image: getSquare(33)}),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT({
      images: {bottom: scaledWidth(205)},
      image: getSquare(20),
    }),
    // The images would cover the payout in nearly square windows.
    ...NEAR_SQUARE_WINDOWS({images: {display: 'none'}}),
  },
});

type Props = {
  showConfetti: boolean;
  showImages: boolean;
  /**
   * Must be false again when `resetTrigger` changes. Otherwise the progress goes back to 0 and
   * nothing starts the animations again.
   */
  isWheelFinished: boolean;
  /** Change this for each spin to reset the animations. */
  resetTrigger: number;
  /** ID of the image to show. By default, the image is random. */
  winningImageOverride?: string;
};

/** In milliseconds. */
const IMAGE_ANIMATION_DURATION = 1000;
/** In milliseconds. */
const CONFETTI_ANIMATION_DURATION = 4000;

/** Celebrates a high payout with confetti and images. */
export function BigWinnerCelebration({
  showConfetti,
  showImages,
  isWheelFinished,
  resetTrigger,
  winningImageOverride,
}: Props) {
  const imageProgress = useSharedValue(0);
  const confettiProgress = useSharedValue(0);
  // Starts only the animations that the payout qualifies for. The cleanup cancels both, which also
  // covers unmounting in the middle of an animation.
  useEffect(() => {
    if (isWheelFinished && showImages) {
      imageProgress.set(withTiming(1, {duration: IMAGE_ANIMATION_DURATION}));
    }
    if (isWheelFinished && showConfetti) {
      // Linear easing moves the confetti timer evenly through its four seconds.
      confettiProgress.set(withTiming(1, {duration: CONFETTI_ANIMATION_DURATION, easing: Easing.linear}));
    }
    return () => {
      cancelAnimation(imageProgress);
      cancelAnimation(confettiProgress);
    };
  }, [isWheelFinished, showImages, showConfetti, imageProgress, confettiProgress]);
  // On a new spin, the cleanup above has already cancelled the running animations, so these zeros
  // aren't overwritten by a later frame.
  useEffect(() => {
    imageProgress.set(0);
    confettiProgress.set(0);
  }, [resetTrigger, imageProgress, confettiProgress]);

  return (
    <View aria-hidden style={styles.layer}>
      <WinningImages key={resetTrigger} progress={imageProgress} imageId={winningImageOverride} />
      {showConfetti && <Confetti animationTimer={confettiProgress} />}
    </View>
  );
}

type WinningImagesProps = {
  /** From 0 (off-screen) to 1 (at the final position). */
  progress: SharedValue<number>;
  imageId?: string;
};

/** Shows an image on the left, and its mirror image on the right. */
function WinningImages({progress, imageId}: WinningImagesProps) {
  const configService = useConfigService();
  // The initializer runs once per mount, so the random image doesn't change when the component
  // re-renders.
  const [winningImage] = useState(() => {
    const allowedIds = configService.getValue<unknown>('defaults.wheels.supportedCelebrationImages');
    const allowedImages =
      Array.isArray(allowedIds) && allowedIds.length
        ? winningImagePaths.filter(({id}) => allowedIds.includes(id))
        : winningImagePaths;
    // `Math.random()` stays below 1, so the index stays in range: with all nine images, 0.5 gives
    // index 4, the rocket. If none of the configured IDs is known, the list is empty and this is
    // undefined.
    const randomImage = allowedImages[Math.floor(Math.random() * allowedImages.length)];
    // The requested image must be among the allowed ones too. Otherwise the random one is used.
    return allowedImages.find(({id}) => id === imageId) ?? randomImage;
  });
  const halfWidth = wp(50);
  // With a half width of 200, a progress of 0.25 puts the left image at -150 and the right one at
  // 150. Both reach 0 at progress 1.
  const leftStyle = useAnimatedStyle(() => ({
    transform: [{translateX: -halfWidth * (1 - progress.get())}],
  }));
  const rightStyle = useAnimatedStyle(() => ({
    transform: [{translateX: halfWidth * (1 - progress.get())}],
  }));
  // Happens if the configuration lists only unknown IDs.
  if (!winningImage) return null;
  const image = <RasterImage source={winningImage.image} alt="" style={styles.image} />;
  return (
    <View style={styles.images}>
      <Animated.View style={leftStyle}>{image}</Animated.View>
      <Animated.View style={rightStyle}>
        <View style={styles.mirrored}>{image}</View>
      </Animated.View>
    </View>
  );
}
