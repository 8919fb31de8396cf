import {useEffect} from 'react';
import {View} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';

import {loadFonts} from '@/platform/fonts';
import {NavigationRoot} from '@/platform/navigation';

import {themedStyles} from './ClientRoot.styles';

const {styles} = themedStyles;

/** Holds the navigation; a browser window wider than a phone shows it as a column in the middle. */
export function ClientRoot() {
  useEffect(loadFonts, []);

  return (
    <SafeAreaProvider style={styles.window}>
      <View style={styles.column}>
        <NavigationRoot />
      </View>
    </SafeAreaProvider>
  );
}
