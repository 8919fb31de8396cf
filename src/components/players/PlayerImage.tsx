import {View} from 'react-native';

import {RasterImage} from '@/components/images/RasterImage';
import {PlayerBackground} from '@/illustrations/players';
import {COLORS} from '@/theme';

import {PlayerLabels, type LabelTexts} from './PlayerLabels';
import {hardwood, styles} from './players.styles';
import {isCollegeBasketball, renderPlayerImage, type PlayerArt} from './renderPlayerImage';

type Props = PlayerArt &
  LabelTexts & {
    width: number;
    aspectRatio: number;
    /** The small variant inside entry tiles. */
    forEntryTile?: boolean;
    /** Leaves the backdrop out; a hall's floor still shows. */
    disableOverlay?: boolean;
  };

/** A player's picture on a tile in the team's colour. */
export function PlayerImage({
  width,
  aspectRatio,
  color = COLORS.BASE_BORDER,
  abbreviation,
  bottomText,
  forEntryTile = false,
  disableOverlay = false,
  ...art
}: Props) {
  const height = width / aspectRatio;
  const hasFloor = isCollegeBasketball(art.league) && !forEntryTile;
  const backgroundColor = forEntryTile ? COLORS.BASE_BACKGROUND : color;

  return (
    <View style={[styles.tile, {width, aspectRatio, backgroundColor}]}>
      {hasFloor && (
        <RasterImage source={hardwood} resizeMode="cover" style={[styles.backdrop, {width, height}]} />
      )}
      {!hasFloor && !disableOverlay && (
        <View style={styles.backdrop}>
          <PlayerBackground height={height} />
        </View>
      )}
      {renderPlayerImage(
        {...art, color},
        {width, aspectRatio, variant: forEntryTile ? 'forEntryTile' : 'normal'},
      )}
      <PlayerLabels abbreviation={abbreviation} bottomText={bottomText} width={width} />
    </View>
  );
}
