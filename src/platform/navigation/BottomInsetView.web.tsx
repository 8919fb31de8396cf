import {StyleSheet, View} from 'react-native';

import type * as native from './BottomInsetView';

/** Doesn't animate the padding, because animated views would slow down the first render. */
export const BottomInsetView: typeof native.BottomInsetView = ({barHeight, keyboardOverlap, children}) => (
  <View style={[styles.view, {paddingBottom: Math.max(barHeight, keyboardOverlap)}]}>{children}</View>
);

const styles = StyleSheet.create({view: {flex: 1}});
