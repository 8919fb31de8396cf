/*
 * Picks the picture for a player from the league and the image record, and fits it to the caller's
 * layout. College basketball and college football are handled first, so a photo in the record is
 * ignored for them. The `variant` decides how large the icons are and whether a photo is cropped
 * or shown whole.
 */
import {StyleSheet, View} from 'react-native';

import {ImageWrapper} from '@/components/images/ImageWrapper';
import {RasterImage} from '@/components/images/RasterImage';
import {ImageType} from '@/constants/schema';
import {Leagues} from '@/constants/sports';
import {BasketballJerseyIcon, HelmetIcon} from '@/illustrations/players';
import type {PlayerImageData} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';

const defaultPlayerImage = require('@/assets/players/player.png');

/**
 * A missing league gives false, so such a player gets a photo or the default image.
 */
export const isCollegeBasketball = (league?: string) => league === Leagues.ncaam || league === Leagues.ncaaw;

/** `jerseyDivisor` and `helmetInset` reduce the width of jerseys and helmets. */
const variants = {
  normal: {jerseyDivisor: 2, helmetInset: 40, fit: 'cover'},
  reduceHeight: {jerseyDivisor: 2.5, helmetInset: 30, fit: 'contain'},
  forEntryTile: {jerseyDivisor: 1, helmetInset: 5, fit: 'cover'},
} as const;

export type PlayerImageSource = Partial<
  Pick<PlayerImageData, 'image' | 'color' | 'secondaryColor' | 'accentColor' | 'jerseyNumber' | 'league'>
> & {fallbackTintColor?: string};

type Layout = {width: number; aspectRatio: number; variant?: keyof typeof variants};

const styles = StyleSheet.create({
  fullSize: {width: '100%', height: '100%'},
  centered: {alignItems: 'center', justifyContent: 'center'},
});

/** Renders a jersey or helmet for college players and a photo for everyone else. */
export function renderPlayerImage(
  {image, color, secondaryColor, accentColor, jerseyNumber, league, fallbackTintColor}: PlayerImageSource,
  {width, aspectRatio, variant = 'normal'}: Layout,
) {
  const {jerseyDivisor, helmetInset, fit} = variants[variant];
  if (isCollegeBasketball(league)) {
    // The width divided by the ratio is the height, so the jersey is sized from the height: 112 /
    // (2 * 1.4) = 40 is half of 80.
    return (
      <View style={[styles.fullSize, styles.centered]}>
        <BasketballJerseyIcon
          width={width / (jerseyDivisor * aspectRatio)}
          fillColor={color ?? COLORS.BLACK}
          accentColor={secondaryColor ?? COLORS.WHITE}
          jerseyNumber={jerseyNumber}
        />
      </View>
    );
  }
  if (league === Leagues.ncaafb) {
    // The inset is scaled and subtracted before the division, so the helmet shrinks by the inset
    // divided by the ratio.
    return (
      <View style={[styles.fullSize, styles.centered]}>
        <HelmetIcon
          width={(width - scaledWidth(helmetInset)) / aspectRatio}
          helmetColor={secondaryColor}
          primaryColor={color}
          facemaskColor={accentColor}
          jerseyNumber={jerseyNumber}
        />
      </View>
    );
  }
  // Without a record, the default image gets no tint. A record without a path goes on to
  // `ImageWrapper`, which receives the tint for its fallback. The record's own `type` isn't passed
  // on.
  if (!image) return <RasterImage source={defaultPlayerImage} resizeMode={fit} style={styles.fullSize} />;
  return (
    <ImageWrapper
      path={image.path}
      source={image.source}
      type={ImageType.image}
      width="100%"
      height="100%"
      resizeMode={fit}
      fallback={defaultPlayerImage}
      fallbackTintColor={fallbackTintColor}
    />
  );
}
