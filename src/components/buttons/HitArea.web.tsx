import {StyleSheet, View} from 'react-native';

import type {HitAreaProps} from './HitArea';

/** Reaches beyond the control that it is drawn in, since a browser knows no `hitSlop`. */
export function HitArea({slop}: HitAreaProps) {
  if (!slop) return null;
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number' ? {top: slop, right: slop, bottom: slop, left: slop} : slop;
  return <View style={[styles.area, {top: -top, right: -right, bottom: -bottom, left: -left}]} />;
}

const styles = StyleSheet.create({area: {position: 'absolute'}});
