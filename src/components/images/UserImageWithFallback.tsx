import type {ImageRequireSource, StyleProp} from 'react-native';
import type {ImageStyle} from 'expo-image';

import {ContentTypes} from '@/constants/remoteConfig';
import {useConfigService} from '@/services';
import {createThemedStyles, wp} from '@/theme';
import {constructImageAssetURL, type ImageAsset} from '@/utils/images';

import {RasterImage, type ResizeMode} from './RasterImage';
import {useImageRetry} from './useImageRetry';

const {styles} = createThemedStyles({
  base: {picture: {aspectRatio: 1, alignSelf: 'center', borderRadius: 8}},
});

type Props = {
  image?: ImageAsset | null;
  size?: number;
  style?: StyleProp<ImageStyle>;
  resizeMode?: ResizeMode;
  fallback?: ImageRequireSource;
};

/** A player's picture; who has none, or none that may be seen, gets the client's own. */
export function UserImageWithFallback({
  image,
  size = wp(20),
  style,
  resizeMode = 'cover',
  fallback = require('@/assets/players/profile.png'),
}: Props) {
  const configService = useConfigService();

  const uri = constructImageAssetURL({
    contentTypeUrl: configService.getUrl(ContentTypes.USER_CONTENT),
    image,
  });
  const {hasFailed, markAsFailed} = useImageRetry(uri);

  return (
    <RasterImage
      source={uri && !hasFailed ? {uri} : fallback}
      placeholder={fallback}
      recyclingKey={uri}
      resizeMode={resizeMode}
      style={[styles.picture, {width: size, height: size}, style]}
      onError={markAsFailed}
    />
  );
}
