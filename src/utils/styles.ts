import {Platform, StyleSheet} from 'react-native';
import type {ImageStyle, StyleProp, TextStyle, ViewStyle} from 'react-native';

import {productId} from '@/constants/edition';
import type {ProductKey} from '@/constants/edition';

type AnyStyle = ViewStyle | TextStyle | ImageStyle;

const isNested = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Records are merged member by member and lists place by place; what the overrides don't name stays. */
function merge<T extends object>(base: T, overrides: object): T {
  const changes = Object.entries(overrides).map(([key, value]) => {
    if (!isNested(value) || !Object.hasOwn(base, key)) return [key, value];
    const current: unknown = Reflect.get(base, key);
    return [key, isNested(current) ? merge(current, value) : current];
  });
  return Object.assign(Array.isArray(base) ? [...base] : {...base}, Object.fromEntries(changes));
}

/** A component's styles: the defaults with the running edition's overrides laid over them. */
export function combineStyles<T extends StyleSheet.NamedStyles<T> | StyleSheet.NamedStyles<any>>({
  defaultStyles,
  appStyles,
}: {
  defaultStyles: T & StyleSheet.NamedStyles<any>;
  appStyles?: {[edition in ProductKey]?: {[name in keyof T]?: AnyStyle}};
}): {styles: T} {
  return {styles: StyleSheet.create<T>(merge(defaultStyles, appStyles?.[productId] ?? {}))};
}

/** Joins two style properties, so that a caller's styles lie over a component's own. */
export function mergeStyleProps<T>(first: StyleProp<T>, second: StyleProp<T>): StyleProp<T>[] {
  const joined: StyleProp<T>[] = [];
  return joined.concat(first ?? [], second ?? []);
}

/**
 * For a part whose size and place don't depend on what it holds, and whose parent sets it by `position: 'absolute'`. When
 * a text in it changes, a browser lays out nothing around it.
 */
export const layoutBoundary = Platform.select<object>({web: {contain: 'size layout'}});

/** "#FFF" or "#FFFFFF" with an opacity, given as a fraction or, above 1, as a percentage. */
export function convertHexToRGBA(hex: string, alpha = 1) {
  const digits = hex.replace('#', '');
  const six = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const channels = [0, 2, 4].map(start => Number.parseInt(six.slice(start, start + 2), 16));
  const opacity = alpha > 1 && alpha <= 100 ? alpha / 100 : alpha;
  return `rgba(${[...channels, opacity].join(',')})`;
}
