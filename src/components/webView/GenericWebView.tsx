import {useState} from 'react';
import {View} from 'react-native';

import {barOnBackground, ModalHeader} from '@/components/modalHeader/ModalHeader';
import type {WebViewInputs} from '@/navigation/modals';
import {navigation} from '@/platform/navigation';
import {coveringOverlay} from '@/platform/navigation/overlayStore';
import type {NavigationOptions, ScreenProps} from '@/platform/navigation/types';
import {WebView} from '@/platform/webView';
import {COLORS, createThemedStyles, scaledWidth, toLowerEdge} from '@/theme';
import {openOutside} from '@/utils/openOutside';

import {LoadingStrip} from './LoadingStrip';
import {PageFailure} from './PageFailure';

const {styles} = createThemedStyles({
  base: {
    screen: {flex: 1, ...toLowerEdge(), backgroundColor: COLORS.BASE_BACKGROUND},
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
        barStyle={barOnBackground}
        style={styles.header}
      />
      <View style={styles.page}>
        <WebView
          source={{uri: source}}
          playInlineVideo={playInlineVideo}
          leadsBack={() => (coveringOverlay()?.key ?? navigation.top()?.instanceId) === instanceId}
          shouldLoad={({url, isTopFrame}) => {
            // Until the first page is there, other addresses are where it was redirected to.
            if (!isUrlExternal || !hasLoaded || !isTopFrame) return true;
            void openOutside(url);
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
