import {useState} from 'react';
import {View} from 'react-native';

import {contrastingBarStyle, ModalHeader} from '@/components/modalHeader/ModalHeader';
import type {WebViewInputs} from '@/navigation/modals';
import {navigation} from '@/platform/navigation';
import {getCoveringOverlay} from '@/platform/navigation/overlayStore';
import type {NavigationOptions, ScreenProps} from '@/platform/navigation/types';
import {WebView} from '@/platform/webView';
import {COLORS, createThemedStyles, scaledWidth, getBottomInsetStyle} from '@/theme';
import {openExternalUrl} from '@/utils/openExternalUrl';

import {LoadingStrip} from './LoadingStrip';
import {PageFailure} from './PageFailure';

const {styles} = createThemedStyles({
  base: {
    screen: {flex: 1, ...getBottomInsetStyle(), backgroundColor: COLORS.BASE_BACKGROUND},
    header: {paddingBottom: scaledWidth(8)},
    page: {flex: 1},
  },
});

/** Shows one web page without leaving the client. */
export function GenericWebView({
  source,
  isUrlExternal = false,
  playInlineVideo = false,
  openAsOverlay = false,
  componentId,
  instanceId,
}: WebViewInputs & ScreenProps) {
  const [hasLoaded, setHasLoaded] = useState(false);
  return (
    <View style={styles.screen}>
      <ModalHeader
        componentId={componentId}
        isOverlay={openAsOverlay}
        showLogo
        barStyle={contrastingBarStyle}
        style={styles.header}
      />
      <View style={styles.page}>
        <WebView
          source={{uri: source}}
          playInlineVideo={playInlineVideo}
          shouldHandleBack={() =>
            (getCoveringOverlay()?.key ?? navigation.getTopScreen()?.instanceId) === instanceId
          }
          shouldLoad={({url, isTopFrame}) => {
            // Until the first page is there, other addresses are where it was redirected to.
            if (!isUrlExternal || !hasLoaded || !isTopFrame) return true;
            void openExternalUrl(url);
            return false;
          }}
          onLoadEnd={() => setHasLoaded(true)}
          onRestart={() => setHasLoaded(false)}
          renderFailure={reload => <PageFailure reload={reload} />}
        />
        <LoadingStrip hasLoaded={hasLoaded} />
      </View>
    </View>
  );
}
GenericWebView.options = {topBar: {visible: false}} satisfies NavigationOptions;
