import {Image, View} from 'react-native';

import {BackgroundSvg, BackgroundSvgPaths, ScrollView, TextWrapper} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {titledTopBar} from '@/navigation';
import {useConfigService} from '@/services';
import {scaledWidth} from '@/theme';

import {styles} from './help.styles';

export function AboutZarn() {
  const zarnUrl = useConfigService().getUrl(ContentTypes.ZARN_LANDING) ?? '';
  return (
    <View style={styles.page}>
      <BackgroundSvg background={BackgroundSvgPaths.BACKGROUND_1} top={scaledWidth(20)} />
      <ScrollView endsScreen contentContainerStyle={styles.about}>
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
AboutZarn.options = {
  topBar: titledTopBar({text: 'helpCenter.aboutZarn.title'}),
  bottomTabs: {visible: false},
};
