import type {ImageStyle, StyleSheet, TextStyle, ViewStyle} from 'react-native';
import type {ProductKey} from '@/constants/edition';
import {getAppSize} from '@/platform/dimensions';
import {combineStyles} from '@/utils/styles';
import {createResponsiveStyles} from './resizing';

/** The only questions that styles ask about the screen. */
export type MediaQuery =
  | `@media (min-aspect-ratio: ${number}) and (max-aspect-ratio: ${number})`
  | `@media (max-device-height: ${number} )`;

type AnyStyle = ViewStyle & TextStyle & ImageStyle;
type NamedStyles<T> = StyleSheet.NamedStyles<T> | StyleSheet.NamedStyles<any>;
type Overrides<T> = {[name in keyof T]?: AnyStyle};
type Shapes<T> = {[query in MediaQuery]: Overrides<T>};

/** Phones are held upright, but may be turned while the client loads. */
function uprightScreen() {
  const {width, height} = getAppSize();
  return {width: Math.min(width, height), height: Math.max(width, height)};
}

function matches(query: string) {
  const {width, height} = uprightScreen();
  const features = {'aspect-ratio': height / width, 'device-height': height};
  return Object.entries(features).every(([feature, value]) => {
    const limit = (bound: 'min' | 'max') => query.match(`${bound}-${feature}: ([\\d.]+)`)?.[1];
    return value >= Number(limit('min') ?? 0) && value <= Number(limit('max') ?? Infinity);
  });
}

function layOver<T extends NamedStyles<T>>(base: T, overrides: Overrides<T>): T {
  const styles = {...base};
  for (const name in overrides) styles[name] = {...styles[name], ...overrides[name]};
  return styles;
}

/** Lays the styles of every query that this screen matches over the base, property by property. */
export function resolveMediaQueries<T extends NamedStyles<T>>(base: T, shapes: Shapes<T>): T {
  return Object.entries(shapes)
    .filter(([query]) => matches(query))
    .reduce<T>((styles, [, overrides]) => layOver(styles, overrides), base);
}

/**
 * A component's style module, in one call:
 *
 *     export const themedStyles = createThemedStyles({
 *       base: {title: {...Typography.TITLE, marginTop: scaledWidth(24)}},
 *       shapes: {...Ratios.SIXTEEN_BY_NINE({title: {marginTop: scaledWidth(12)}})},
 *       editions: {sports_tessel: {title: {color: COLORS.TERTIARY_TEXT}}},
 *     });
 *     export const {styles} = themedStyles;
 *
 * An edition's styles win over those for a screen's shape. All of them follow the window: whoever draws reads them from
 * `styles` each time.
 */
export function createThemedStyles<T extends NamedStyles<T>>({
  base,
  mediaQueries = {},
  editions,
}: {
  base: T & StyleSheet.NamedStyles<any>;
  mediaQueries?: Shapes<NoInfer<T>>;
  editions?: {[edition in ProductKey]?: Overrides<NoInfer<T>>};
}) {
  const styles = createResponsiveStyles(
    fit =>
      combineStyles<T>({
        defaultStyles: fit(resolveMediaQueries<T>(base, mediaQueries)),
        appStyles: editions && fit(editions),
      }).styles,
  );
  return {styles};
}
