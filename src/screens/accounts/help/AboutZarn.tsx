/*
 * Shows the help center's about page: a logo above a translated text, whose link address comes
 * from the config service.
 */
import {Image, View} from 'react-native';

import {BackgroundSvg, BackgroundSvgPaths, ScrollView, TextWrapper} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {createTitledTopBar} from '@/navigation';
import {useConfigService} from '@/services';
import {scaledWidth} from '@/theme';

import {styles} from './help.styles';

export function AboutZarn() {
  // Falls back to an empty string, so the translation never receives `undefined` or `null` for
  // `zarnUrl`.
  const zarnUrl = useConfigService().getUrl(ContentTypes.ZARN_LANDING) ?? '';
  return (
    <View style={styles.page}>
      <BackgroundSvg background={BackgroundSvgPaths.BACKGROUND_1} top={scaledWidth(20)} />
      <ScrollView reachesScreenBottom contentContainerStyle={styles.about}>
        <Image
          accessibilityLabel="Zarn Entertainment"
          source={require('@/assets/zarnEntertainment.png')}
          style={styles.logo}
        />
        <TextWrapper
          i18nKey="helpCenter.aboutZarn.body"
          additionalOptions={{zarnUrl}}
          textStyle={styles.text}
          urlStyle={styles.link}
        />
      </ScrollView>
    </View>
  );
}
// The options are a property of the function itself. Wrapping the component, for example in
// `memo`, would return an object without them.
AboutZarn.options = {
  topBar: createTitledTopBar({text: 'helpCenter.aboutZarn.title'}),
  bottomTabs: {visible: false},
};
