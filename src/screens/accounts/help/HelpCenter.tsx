import {View} from 'react-native';

import {
  BackgroundSvg,
  BackgroundSvgPaths,
  BlueHelp,
  DocumentIcon,
  List,
  ScrollView,
  ZarnIcon,
  type ListSection,
} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openWebView, createTitledTopBar, useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {useConfigService} from '@/services';
import {scaledWidth} from '@/theme';

import {rowIcon, styles} from './help.styles';

/** The legal pages, and who makes all this. */
export function HelpCenter({componentId}: ScreenProps) {
  const configService = useConfigService();
  const {push} = useNavigation(componentId);

  const page = (key: string, type: ContentTypes) => {
    const source = configService.getUrl(type);
    return {
      key,
      text: t(`helpCenter.menu.${key}`),
      icon: <DocumentIcon {...rowIcon} />,
      hidden: !source,
      onPress: () => source && openWebView({source}),
    };
  };
  const support: ListSection = {
    key: 'support',
    data: [
      {
        key: 'about',
        text: t('helpCenter.menu.about'),
        icon: <ZarnIcon {...rowIcon} />,
        onPress: () => void push({name: NAVIGATION_SCREENS.HELP_CENTER.ABOUT_ZARN}),
      },
      page('terms', ContentTypes.TERMS),
      page('privacy', ContentTypes.PRIVACY),
    ],
  };

  return (
    <View style={styles.page}>
      <BackgroundSvg background={BackgroundSvgPaths.BACKGROUND_4} />
      <ScrollView reachesScreenBottom>
        <View style={styles.picture}>
          <BlueHelp width={scaledWidth(120)} />
        </View>
        <List data={[support]} />
      </ScrollView>
    </View>
  );
}
HelpCenter.options = {
  topBar: createTitledTopBar({text: 'helpCenter.menu.title'}),
  bottomTabs: {visible: false},
};
