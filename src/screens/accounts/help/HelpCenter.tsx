/*
 * Builds a help menu whose first row pushes an about page onto the navigation stack, while the
 * rows for terms and privacy open in a web view. The web rows look up their address in the
 * configuration service during render, and a row without an address is marked as hidden.
 */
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

import {rowIconProps, styles} from './help.styles';

export function HelpCenter({componentId}: ScreenProps) {
  const configService = useConfigService();
  const {push} = useNavigation(componentId);

  // `key` serves both as the row's identity in the list and as the end of its translation key:
  // 'terms' becomes `helpCenter.menu.terms`. A new row therefore needs a text under the same name.
  const createWebPageRow = (key: string, urlKey: ContentTypes) => {
    const source = configService.getUrl(urlKey);
    return {
      key,
      text: t(`helpCenter.menu.${key}`),
      icon: <DocumentIcon {...rowIconProps} />,
      hidden: !source,
      // `hidden` doesn't narrow the type of `source`, so the handler checks for a missing address
      // itself.
      onPress: () => {
        if (source) openWebView({source});
      },
    };
  };
  const section: ListSection = {
    key: 'support',
    data: [
      {
        key: 'about',
        text: t('helpCenter.menu.about'),
        icon: <ZarnIcon {...rowIconProps} />,
        onPress: () => void push({name: NAVIGATION_SCREENS.HELP_CENTER.ABOUT_ZARN}),
      },
      createWebPageRow('terms', ContentTypes.TERMS),
      createWebPageRow('privacy', ContentTypes.PRIVACY),
    ],
  };

  return (
    <View style={styles.page}>
      <BackgroundSvg background={BackgroundSvgPaths.BACKGROUND_4} />
      <ScrollView reachesScreenBottom>
        <View style={styles.image}>
          <BlueHelp width={scaledWidth(120)} />
        </View>
        <List data={[section]} />
      </ScrollView>
    </View>
  );
}
HelpCenter.options = {
  topBar: createTitledTopBar({text: 'helpCenter.menu.title'}),
  bottomTabs: {visible: false},
};
