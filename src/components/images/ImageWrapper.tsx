import {useEffect, useState, type ReactElement} from 'react';
import {StyleSheet, View, type ImageRequireSource} from 'react-native';

import {ContentTypes} from '@/constants/remoteConfig';
import {ImageType} from '@/constants/schema';
import {useConfigService} from '@/services';
import {COLORS} from '@/theme';
import type {ImageAsset} from '@/utils/images';
import {useIsSlow} from '@/utils/useIsSlow';

import {RasterImage, type ResizeMode} from './RasterImage';
import {SvgUri} from './SvgUri';
import {useImageRetry} from './useImageRetry';
import type {SvgSize} from './ParsedSvgImage';

/** Pictures that are on the device come sooner: nothing should flash up before them. */
const NOTICED = 200;

type Props = Omit<ImageAsset, 'status'> &
  SvgSize & {
    /** Draws a vector picture in one colour. */
    fill?: string;
    resizeMode?: ResizeMode;
    /** What a photo says, or what stands in for it; without, it only decorates. */
    alt?: string;
    /** A picture of the client's own; anything true will do beside a `fallbackComponent`. */
    fallback?: ImageRequireSource | boolean;
    /** Drawn in place of the picture, before `fallback`. */
    fallbackComponent?: ReactElement | null;
    fallbackTintColor?: string;
    /** Photos that can't be loaded are replaced as well. */
    replacesFailedPhotos?: boolean;
    /** The `fallbackComponent` also stands there until the picture comes. */
    showsFallbackWhileLoading?: boolean;
    /** For what is written on the picture, and must be read without it too. */
    onLoadedChange?: (isShown: boolean) => void;
  };

/**
 * A picture that server data names. Its kind is taken once: a list that recycles its rows gives each picture its
 * path as the `key`.
 */
export function ImageWrapper({
  path,
  source = ContentTypes.MEDIA,
  type,
  width,
  height,
  fill,
  resizeMode = 'contain',
  alt,
  fallback,
  fallbackComponent,
  fallbackTintColor,
  replacesFailedPhotos = false,
  showsFallbackWhileLoading = false,
  onLoadedChange,
}: Props) {
  const configService = useConfigService();
  const [kind, setKind] = useState(type);
  const {hasFailed, markAsFailed} = useImageRetry(path);
  const [loaded, setLoaded] = useState<typeof path>();
  const isShown = Boolean(path) && loaded === path && !hasFailed;
  useEffect(() => onLoadedChange?.(isShown), [onLoadedChange, isShown]);
  const isLate = useIsSlow(showsFallbackWhileLoading && !isShown, NOTICED);

  const size = {width, height};
  // In place of a photo that can't be loaded the image view draws nothing, unless it is asked to.
  if (!path || (hasFailed && (kind !== ImageType.image || replacesFailedPhotos))) {
    if (fallbackComponent) return fallbackComponent;
    if (fallback === true) return null;
    if (fallback) {
      return (
        <RasterImage
          source={fallback}
          alt={alt}
          resizeMode={resizeMode}
          tintColor={fallbackTintColor}
          style={size}
        />
      );
    }
    // Nothing can stand in, so the empty box stays even when another path arrives.
    if (kind) setKind(undefined);
  }

  const uri = `${configService.getUrl(source) ?? ''}${path}`;
  // Lists have many pictures, which needn't be drawn again when they come.
  const onLoad = showsFallbackWhileLoading || onLoadedChange ? () => setLoaded(path) : undefined;
  const picture =
    kind === ImageType.svg ? (
      <SvgUri uri={uri} fill={fill} width={width} height={height} onLoad={onLoad} onError={markAsFailed} />
    ) : kind === ImageType.image ? (
      <RasterImage
        source={{uri}}
        recyclingKey={uri}
        alt={alt}
        resizeMode={resizeMode}
        style={size}
        onLoad={onLoad}
        onError={markAsFailed}
      />
    ) : (
      <View style={[size, {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND}]} />
    );
  if (!showsFallbackWhileLoading) return picture;
  return (
    <View style={size}>
      {!isShown && isLate && <View style={StyleSheet.absoluteFill}>{fallbackComponent}</View>}
      {picture}
    </View>
  );
}
