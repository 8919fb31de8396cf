import type {ImageStyle, StyleSheet, TextStyle, ViewStyle} from 'react-native';
import type {ProductKey} from '@/constants/edition';
import {getAppSize} from '@/platform/dimensions';
import {combineStyles} from '@/utils/styles';
import {createResponsiveStyles} from './resizing';

export type MediaQuery =
  | `@media (min-aspect-ratio: ${number}) and (max-aspect-ratio: ${number})`
  | `@media (max-device-height: ${number} )`;

type AnyStyle = ViewStyle & TextStyle & ImageStyle;
type NamedStyles<T> = StyleSheet.NamedStyles<T> | StyleSheet.NamedStyles<any>;
type Overrides<T> = {[name in keyof T]?: AnyStyle};
type OverridesByMediaQuery<T> = {[query in MediaQuery]: Overrides<T>};

/** Returns the portrait size, even if the app starts in landscape. */
function getPortraitSize() {
  const {width, height} = getAppSize();
  return {width: Math.min(width, height), height: Math.max(width, height)};
}

function matchesScreen(query: string) {
  const {width, height} = getPortraitSize();
  const features = {'aspect-ratio': height / width, 'device-height': height};
  return Object.entries(features).every(([feature, value]) => {
    const getLimit = (bound: 'min' | 'max') => query.match(`${bound}-${feature}: ([\\d.]+)`)?.[1];
    return value >= Number(getLimit('min') ?? 0) && value <= Number(getLimit('max') ?? Infinity);
  });
}

function overrideStyles<T extends NamedStyles<T>>(base: T, overrides: Overrides<T>): T {
  const styles = {...base};
  for (const name in overrides) styles[name] = {...styles[name], ...overrides[name]};
  return styles;
}

/** Applies the overrides of each media query that matches the screen. */
export function resolveMediaQueries<T extends NamedStyles<T>>(
  base: T,
  mediaQueries: OverridesByMediaQuery<T>,
): T {
  return Object.entries(mediaQueries)
    .filter(([query]) => matchesScreen(query))
    .reduce<T>((styles, [, overrides]) => overrideStyles(styles, overrides), base);
}

/**
 * Creates styles for a component:
 *
 *     export const {styles} = createThemedStyles({
 *       base: {title: {...Typography.TITLE, marginTop: scaledWidth(24)}},
 *       mediaQueries: {...Ratios.SIXTEEN_BY_NINE({title: {marginTop: scaledWidth(12)}})},
 *       editions: {sports_tessel: {title: {color: COLORS.TERTIARY_TEXT}}},
 *     });
 *
 * Styles in `editions` override those in `mediaQueries`, which override those in `base`. The properties of `styles`
 * change when the window is resized, so components must read them during each render.
 */
export function createThemedStyles<T extends NamedStyles<T>>({
  base,
  mediaQueries = {},
  editions,
}: {
  base: T & StyleSheet.NamedStyles<any>;
  mediaQueries?: OverridesByMediaQuery<NoInfer<T>>;
  editions?: {[edition in ProductKey]?: Overrides<NoInfer<T>>};
}) {
  const styles = createResponsiveStyles(
    scaleToWindow =>
      combineStyles<T>({
        defaultStyles: scaleToWindow(resolveMediaQueries<T>(base, mediaQueries)),
        appStyles: editions && scaleToWindow(editions),
      }).styles,
  );
  return {styles};
}
