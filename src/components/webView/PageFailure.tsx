import {StyleSheet, View} from 'react-native';

import {LoadFailure} from '@/components/lists/LoadFailure';
import {COLORS} from '@/theme';

const error = new Error('The page cannot be loaded');

/** Covers a page that can't be loaded, and gets it. */
export const PageFailure = ({reload}: {reload: () => void}) => (
  <View style={styles.cover}>
    <LoadFailure error={error} retry={reload} />
  </View>
);

const styles = StyleSheet.create({
  cover: {...StyleSheet.absoluteFill, justifyContent: 'center', backgroundColor: COLORS.BASE_BACKGROUND},
});
