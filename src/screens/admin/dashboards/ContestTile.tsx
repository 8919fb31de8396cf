/*
 * Renders a contest as a rounded tile: the picture on top, an optional overlay after it, and a box
 * with the translated title below. `forTracking` switches tile, picture, title box and text
 * together between two sets of styles that share their base objects, so the widths of tile and
 * picture stay equal: 163 or 109 before scaling. The component keeps no state.
 */
import type {ReactNode} from 'react';
import {View} from 'react-native';

import {ImageWrapper, Text} from '@/components';
import {t} from '@/i18n';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import type {ImageAsset} from '@/utils';

type Props = {
  title: string;
  /**
   * May be missing. Spreading `undefined` adds no props, so `ImageWrapper` then gets no picture of
   * its own, but still a size and the fallback.
   */
  image?: ImageAsset;
  /** Renders a smaller tile. */
  forTracking?: boolean;
  imageOverlay?: ReactNode;
};

/**
 * `overflow: 'hidden'` clips the picture to the rounded corners. `as const` keeps the literal type
 * that the style needs after spreading.
 */
const baseTile = {borderRadius: 3, overflow: 'hidden'} as const;
const baseTitleBox = {
  justifyContent: 'center',
  alignItems: 'center',
  padding: scaledWidth(4),
  backgroundColor: COLORS.BASE_SURFACE,
} as const;

const {styles} = createThemedStyles({
  base: {
    tile: {...baseTile, width: scaledWidth(163), marginVertical: scaledWidth(8)},
    smallTile: {...baseTile, width: scaledWidth(109)},
    image: {width: scaledWidth(163), height: scaledWidth(176)},
    smallImage: {width: scaledWidth(109), height: scaledWidth(117.83)},
    titleBox: {...baseTitleBox, minHeight: scaledWidth(60)},
    smallTitleBox: {...baseTitleBox, minHeight: scaledWidth(41)},
    title: {...Typography.BUTTON, textAlign: 'center'},
    smallTitle: {...Typography.LABEL, textAlign: 'center', color: COLORS.PRIMARY_TEXT},
  },
});

/**
 * The size is spread after `image`, so it wins over a width or height in the asset. The key
 * remounts the picture when its path changes.
 */
export const ContestTile = ({title, image, forTracking = false, imageOverlay}: Props) => (
  <View style={forTracking ? styles.smallTile : styles.tile}>
    <ImageWrapper
      key={image?.path}
      {...image}
      {...(forTracking ? styles.smallImage : styles.image)}
      resizeMode="cover"
      fallback={require('@/assets/contestDefault.png')}
      replacesFailedPhotos
    />
    {imageOverlay}
    <View style={forTracking ? styles.smallTitleBox : styles.titleBox}>
      <Text style={forTracking ? styles.smallTitle : styles.title}>
        {t('lobby.contestTileTitle', {title})}
      </Text>
    </View>
  </View>
);
