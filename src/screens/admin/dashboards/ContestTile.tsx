import type {ReactNode} from 'react';
import {View} from 'react-native';

import {ImageWrapper, Text} from '@/components';
import {t} from '@/i18n';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import type {ImageAsset} from '@/utils';

type Props = {
  title: string;
  image?: ImageAsset;
  /** The small size. */
  forTracking?: boolean;
  /** Drawn over the picture. */
  imageOverlay?: ReactNode;
};

const tile = {borderRadius: 3, overflow: 'hidden'} as const;
const titleBox = {
  justifyContent: 'center',
  alignItems: 'center',
  padding: scaledWidth(4),
  backgroundColor: COLORS.BASE_SURFACE,
} as const;

const {styles} = createThemedStyles({
  base: {
    tile: {...tile, width: scaledWidth(163), marginVertical: scaledWidth(8)},
    smallTile: {...tile, width: scaledWidth(109)},
    picture: {width: scaledWidth(163), height: scaledWidth(176)},
    smallPicture: {width: scaledWidth(109), height: scaledWidth(117.83)},
    titleBox: {...titleBox, minHeight: scaledWidth(60)},
    smallTitleBox: {...titleBox, minHeight: scaledWidth(41)},
    title: {...Typography.BUTTON, textAlign: 'center'},
    smallTitle: {...Typography.LABEL, textAlign: 'center', color: COLORS.PRIMARY_TEXT},
  },
});

/** A contest's picture with its title. */
export const ContestTile = ({title, image, forTracking = false, imageOverlay}: Props) => (
  <View style={forTracking ? styles.smallTile : styles.tile}>
    <ImageWrapper
      key={image?.path}
      {...image}
      {...(forTracking ? styles.smallPicture : styles.picture)}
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
