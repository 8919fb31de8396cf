import type {ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';

import {COLORS, scaledWidth} from '@/theme';

import {PlayerLabels, type LabelTexts} from './PlayerLabels';
import {styles} from './players.styles';
import {NCAAPlayerSectionBackground, PlayerSectionBackground} from './PlayerSectionBackground';
import {isCollegeBasketball, renderPlayerImage, type PlayerImageSource} from './renderPlayerImage';
import {BACKGROUND_SIZE} from './Shading';

const IMAGE_RATIO = 112 / 85;

type Props = PlayerImageSource &
  LabelTexts & {
    width: number;
    aspectRatio: number;
    /** Shown to the right of the player image. */
    children?: ReactNode;
    /** Replaces the team's colors in the background, but not in the player image. */
    colorOverride?: string;
    borderStyle?: StyleProp<ViewStyle>;
    /** Shorter variant for entry summaries. Shows the whole photo instead of cropping it. */
    reduceHeight?: boolean;
  };

/** Bar in the team's colors, with the player image on the left. */
export function PlayerImageBar({
  width,
  aspectRatio,
  color = COLORS.BASE_BORDER,
  abbreviation,
  bottomText,
  children,
  colorOverride,
  borderStyle,
  reduceHeight = false,
  ...imageSource
}: Props) {
  const height = width / aspectRatio;
  const minImageWidth = reduceHeight ? scaledWidth(112) : 0;
  const imageWidth = Math.max(minImageWidth, Math.trunc(IMAGE_RATIO * height));
  const imageSize = reduceHeight
    ? {width: imageWidth, height}
    : {width: imageWidth, aspectRatio: IMAGE_RATIO};
  const Background = isCollegeBasketball(imageSource.league)
    ? NCAAPlayerSectionBackground
    : PlayerSectionBackground;

  return (
    <View style={[styles.bar, {width, aspectRatio}, borderStyle]}>
      <View style={[styles.background, {width, aspectRatio: BACKGROUND_SIZE.width / BACKGROUND_SIZE.height}]}>
        <Background
          color={colorOverride ?? color}
          stripeColor={colorOverride ?? imageSource.secondaryColor}
        />
      </View>
      <View style={[styles.image, imageSize]}>
        {renderPlayerImage(
          {...imageSource, color},
          {
            width: imageWidth,
            aspectRatio: Math.trunc(imageWidth / height),
            variant: reduceHeight ? 'reduceHeight' : 'normal',
          },
        )}
      </View>
      <PlayerLabels abbreviation={abbreviation} bottomText={bottomText} width={imageWidth} />
      <View style={[styles.content, {left: imageWidth}]}>{children}</View>
    </View>
  );
}
