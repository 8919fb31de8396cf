/*
 * Chooses what to draw in place of an image that can't be shown. A custom element is returned as
 * it is, and only a real image source gets as far as `RasterImage`. The empty box is exported too,
 * for callers that need just the placeholder.
 */
import type {ReactElement} from 'react';
import {View, type ImageRequireSource} from 'react-native';

import {COLORS} from '@/theme';

import type {SvgSize} from './ParsedSvgImage';
import {RasterImage, type ResizeMode} from './RasterImage';

export type FallbackProps = {
  /** Image to show if the original is missing. `false` shows an empty box instead, and `true` shows nothing. */
  fallback?: ImageRequireSource | boolean;
  /** Takes precedence over `fallback`. */
  fallbackComponent?: ReactElement | null;
  fallbackTintColor?: string;
};

type Options = FallbackProps & {size: SvgSize; resizeMode: ResizeMode; alt?: string};

export const renderEmptyBox = (size: SvgSize) => (
  <View style={[size, {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND}]} />
);

export function renderFallback({
  fallback,
  fallbackComponent,
  fallbackTintColor,
  size,
  resizeMode,
  alt,
}: Options) {
  if (fallbackComponent) return fallbackComponent;
  // `true` has to be ruled out here, because it is truthy and would otherwise be passed on as the
  // image source.
  const showsNothing = fallback === true;
  if (showsNothing) return null;
  // `undefined` ends up here along with `false`, so a caller that sets no fallback still gets a
  // box of the requested size.
  if (!fallback) return renderEmptyBox(size);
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
