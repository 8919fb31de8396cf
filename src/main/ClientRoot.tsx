/*
 * Mounts the navigation inside a column that is limited to the app's width, and loads the fonts.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {useRerenderOnResize, getAppSize} from '@/platform/dimensions';
import {loadFonts} from '@/platform/fonts';
import {NavigationRoot} from '@/platform/navigation';
import {COLORS} from '@/theme';

import {NewestWindowGate} from './NewestWindowGate';

/** Renders the app. In wide windows, the app is a centered column. */
export function ClientRoot() {
  // `getAppSize` is read during rendering, so without this hook the column would keep its old
  // maximum width after a resize.
  useRerenderOnResize();
  // Runs after the first render is committed, so rendering doesn't wait for the fonts.
  useEffect(loadFonts, []);

  return (
    <View style={styles.window}>
      <View style={[styles.column, {maxWidth: getAppSize().width}]}>
        <NewestWindowGate>
          <NavigationRoot />
        </NewestWindowGate>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: {flex: 1, backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
  column: {flex: 1, width: '100%', alignSelf: 'center', overflow: 'hidden'},
});
