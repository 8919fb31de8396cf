/*
 * Renders a picture of a user as a square with rounded corners. The image asset and the configured
 * base URL become one address, and `RasterImage` receives either that address or the fallback. It
 * holds no state itself: failures, retries and the turn for loading are handled in `RasterImage`.
 */
import type {ImageRequireSource, StyleProp} from 'react-native';
import type {ImageStyle} from 'expo-image';

import {ContentTypes} from '@/constants/remoteConfig';
import {useConfigService} from '@/services';
import {createThemedStyles, wp} from '@/theme';
import {constructImageAssetURL, type ImageAsset} from '@/utils/images';

import {RasterImage, type ResizeMode} from './RasterImage';

const {styles} = createThemedStyles({
  base: {image: {aspectRatio: 1, alignSelf: 'center', borderRadius: 8}},
});

type Props = {
  image?: ImageAsset | null;
  size?: number;
  style?: StyleProp<ImageStyle>;
  resizeMode?: ResizeMode;
  fallback?: ImageRequireSource;
};

/** Shows a player's profile photo, or `fallback` if the photo is missing, hidden, or fails to load. */
export function UserImageWithFallback({
  image,
  size = wp(20),
  style,
  resizeMode = 'cover',
  fallback = require('@/assets/players/profile.png'),
}: Props) {
  const configService = useConfigService();
  // Empty for an image that is absent, has no path or is hidden. The fallback is then the source
  // itself, not just the placeholder.
  const uri = constructImageAssetURL({
    contentTypeUrl: configService.getUrl(ContentTypes.USER_CONTENT),
    image,
  });
  return (
    <RasterImage
      source={uri ? {uri} : fallback}
      // Also replaces photos that fail to load.
      placeholder={fallback}
      recyclingKey={uri}
      resizeMode={resizeMode}
      style={[styles.image, {width: size, height: size}, style]}
    />
  );
}
