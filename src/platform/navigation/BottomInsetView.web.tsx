import {StyleSheet, View} from 'react-native';

import type * as phones from './BottomInsetView';

/** Browsers tell of no keyboard, only tests do. The first screen comes sooner without anything that moves. */
export const BottomInsetView: typeof phones.BottomInsetView = ({edge, keyboard, children}) => (
  <View style={[styles.room, {paddingBottom: Math.max(edge, keyboard)}]}>{children}</View>
);

const styles = StyleSheet.create({room: {flex: 1}});
