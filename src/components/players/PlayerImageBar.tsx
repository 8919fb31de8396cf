import type {ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';

import {COLORS, scaledWidth} from '@/theme';

import {PlayerLabels, type LabelTexts} from './PlayerLabels';
import {styles} from './players.styles';
import {NCAAPlayerSectionBackground, PlayerSectionBackground} from './PlayerSectionBackground';
import {isCollegeBasketball, renderPlayerImage, type PlayerArt} from './renderPlayerImage';
import {BAND_SIZE} from './Shading';

const ART_RATIO = 112 / 85;

type Props = PlayerArt &
  LabelTexts & {
    width: number;
    aspectRatio: number;
    /** Stands beside the player's picture. */
    children?: ReactNode;
    /** In place of both of the band's colours; the picture keeps the team's. */
    colorOverride?: string;
    borderStyle?: StyleProp<ViewStyle>;
    /** The low variant of entry summaries, which shows a photo whole. */
    reduceHeight?: boolean;
  };

/** Heads everything about one player: a band in the team's colours with the player's picture at its left. */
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
  ...art
}: Props) {
  const height = width / aspectRatio;
  const artWidth = Math.max(reduceHeight ? scaledWidth(112) : 0, Math.trunc(ART_RATIO * height));
  const artBox = reduceHeight ? {width: artWidth, height} : {width: artWidth, aspectRatio: ART_RATIO};
  const Band = isCollegeBasketball(art.league) ? NCAAPlayerSectionBackground : PlayerSectionBackground;

  return (
    <View style={[styles.bar, {width, aspectRatio}, borderStyle]}>
      <View style={[styles.band, {width, aspectRatio: BAND_SIZE.width / BAND_SIZE.height}]}>
        <Band color={colorOverride ?? color} stripeColor={colorOverride ?? art.secondaryColor} />
      </View>
      <View style={[styles.art, artBox]}>
        {renderPlayerImage(
          {...art, color},
          {
            width: artWidth,
            aspectRatio: Math.trunc(artWidth / height),
            variant: reduceHeight ? 'reduceHeight' : 'normal',
          },
        )}
      </View>
      <PlayerLabels abbreviation={abbreviation} bottomText={bottomText} width={artWidth} />
      <View style={[styles.content, {left: artWidth}]}>{children}</View>
    </View>
  );
}
