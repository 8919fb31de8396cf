import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {useFreshSizes, windowSize} from '@/platform/dimensions';
import {loadFonts} from '@/platform/fonts';
import {NavigationRoot} from '@/platform/navigation';
import {COLORS} from '@/theme';

import {InNewestWindow} from './InNewestWindow';

/** Holds the navigation; a window wider than a phone shows it as a column in the middle. */
export function ClientRoot() {
  useFreshSizes();
  useEffect(loadFonts, []);

  return (
    <View style={styles.window}>
      <View style={[styles.column, {maxWidth: windowSize().width}]}>
        <InNewestWindow>
          <NavigationRoot />
        </InNewestWindow>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: {flex: 1, backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
  column: {flex: 1, width: '100%', alignSelf: 'center', overflow: 'hidden'},
});
