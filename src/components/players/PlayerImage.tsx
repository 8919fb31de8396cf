/*
 * Stacks three layers in one tile: a backdrop, then the jersey, helmet or photo, then the text
 * labels. The league and `forEntryTile` decide the backdrop, while `renderPlayerImage` gets the
 * remaining image props and picks the picture. Later siblings cover earlier ones, so the order of
 * the JSX children matters.
 */
import {View} from 'react-native';

import {RasterImage} from '@/components/images/RasterImage';
import {PlayerBackground} from '@/illustrations/players';
import {COLORS} from '@/theme';

import {PlayerLabels, type LabelTexts} from './PlayerLabels';
import {hardwood, styles} from './players.styles';
import {isCollegeBasketball, renderPlayerImage, type PlayerImageSource} from './renderPlayerImage';

type Props = PlayerImageSource &
  LabelTexts & {
    width: number;
    aspectRatio: number;
    /**
     * Uses the neutral base background instead of the team's color and leaves out the wooden
     * floor.
     */
    forEntryTile?: boolean;
    /** Hides the background illustration, except for the wooden floor behind college basketball players. */
    disableOverlay?: boolean;
  };

/** Player image on a tile in the team's color. */
export function PlayerImage({
  width,
  aspectRatio,
  color = COLORS.BASE_BORDER,
  abbreviation,
  bottomText,
  forEntryTile = false,
  disableOverlay = false,
  ...imageSource
}: Props) {
  // The backdrops need an explicit height: a width of 112 and a ratio of 1.4 give 80.
  const height = width / aspectRatio;
  const hasWoodenFloor = isCollegeBasketball(imageSource.league) && !forEntryTile;
  // The team's color still goes to `renderPlayerImage`, so a jersey in an entry tile keeps it.
  const backgroundColor = forEntryTile ? COLORS.BASE_BACKGROUND : color;

  return (
    <View style={[styles.tile, {width, aspectRatio, backgroundColor}]}>
      {hasWoodenFloor && (
        <RasterImage source={hardwood} resizeMode="cover" style={[styles.backdrop, {width, height}]} />
      )}
      {!hasWoodenFloor && !disableOverlay && (
        <View style={styles.backdrop}>
          <PlayerBackground height={height} />
        </View>
      )}
      {renderPlayerImage(
        {...imageSource, color},
        {width, aspectRatio, variant: forEntryTile ? 'forEntryTile' : 'normal'},
      )}
      <PlayerLabels abbreviation={abbreviation} bottomText={bottomText} width={width} />
    </View>
  );
}
