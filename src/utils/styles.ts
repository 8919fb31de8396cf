import {Platform, StyleSheet} from 'react-native';
import type {ImageStyle, StyleProp, TextStyle, ViewStyle} from 'react-native';

import {productId} from '@/constants/edition';
import type {ProductKey} from '@/constants/edition';

type AnyStyle = ViewStyle | TextStyle | ImageStyle;

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Merges nested objects by property, and lists by index. An object never replaces a number or a string. */
function mergeDeep<T extends object>(base: T, overrides: object): T {
  const changes = Object.entries(overrides).map(([key, value]) => {
    if (!isObject(value) || !Object.hasOwn(base, key)) return [key, value];
    const baseValue: unknown = Reflect.get(base, key);
    return [key, isObject(baseValue) ? mergeDeep(baseValue, value) : baseValue];
  });
  return Object.assign(Array.isArray(base) ? [...base] : {...base}, Object.fromEntries(changes));
}

/** Merges the styles for the current edition into the default styles. */
export function combineStyles<T extends StyleSheet.NamedStyles<T> | StyleSheet.NamedStyles<any>>({
  defaultStyles,
  appStyles,
}: {
  defaultStyles: T & StyleSheet.NamedStyles<any>;
  appStyles?: {[edition in ProductKey]?: {[name in keyof T]?: AnyStyle}};
}): {styles: T} {
  return {styles: StyleSheet.create<T>(mergeDeep(defaultStyles, appStyles?.[productId] ?? {}))};
}

/** Joins two style props. The second one overrides the first one, so pass the caller's styles last. */
export function mergeStyleProps<T>(first: StyleProp<T>, second: StyleProp<T>): StyleProp<T>[] {
  const joined: StyleProp<T>[] = [];
  return joined.concat(first ?? [], second ?? []);
}

/**
 * Keeps browsers from updating the layout of the whole page when text in this view changes. The view needs an absolute
 * position, and a size that doesn't depend on its content.
 */
export const layoutBoundary = Platform.select<object>({web: {contain: 'size layout'}});

/** Converts "#FFF" or "#FFFFFF" to an `rgba()` color. `alpha` is a fraction or, above 1, a percentage. */
export function convertHexToRGBA(hex: string, alpha = 1) {
  const digits = hex.replace('#', '');
  const sixDigits = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const channels = [0, 2, 4].map(start => Number.parseInt(sixDigits.slice(start, start + 2), 16));
  const opacity = alpha > 1 && alpha <= 100 ? alpha / 100 : alpha;
  return `rgba(${[...channels, opacity].join(',')})`;
}
