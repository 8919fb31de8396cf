/*
 * Shows a web page below a modal header, with a progress bar for the first load and a retry view
 * for failures. `hasLoaded` links the parts: the web view sets it on load end and clears it on
 * restart, the progress bar follows it, and the request handler uses it to tell redirects from
 * links.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {contrastingBarStyle, ModalHeader} from '@/components/modalHeader/ModalHeader';
import type {WebViewInputs} from '@/navigation/modals';
import {navigation} from '@/platform/navigation';
import {getBlockingOverlay} from '@/platform/navigation/overlayStore';
import type {NavigationOptions, ScreenProps} from '@/platform/navigation/types';
import {WebView} from '@/platform/webView';
import {COLORS, createThemedStyles, scaledWidth, getBottomInsetStyle} from '@/theme';
import {openExternalUrl} from '@/utils/openExternalUrl';

import {PageFailure} from './PageFailure';
import {PageProgressBar} from './PageProgressBar';

const {styles} = createThemedStyles({
  base: {
    screen: {flex: 1, ...getBottomInsetStyle(), backgroundColor: COLORS.BASE_BACKGROUND},
    header: {paddingBottom: scaledWidth(8)},
    page: {flex: 1},
  },
});

export function GenericWebView({
  source,
  isUrlExternal = false,
  playInlineVideo = false,
  openAsOverlay = false,
  componentId,
  instanceId,
}: WebViewInputs & ScreenProps) {
  // Goes back to false on a restart, so that the redirects of a restarted page are not mistaken
  // for links and sent to the browser.
  const [hasLoaded, setHasLoaded] = useState(false);

  const isOnTop = () => {
    // A blocking overlay takes precedence over the top screen. With an overlay `w2` above the
    // screen `w1`, the result for `w1` is false.
    const topInstanceId = getBlockingOverlay()?.key ?? navigation.getTopScreen()?.instanceId;
    return topInstanceId === instanceId;
  };

  /** Returns true if the web view should load the URL. Otherwise, opens it in the browser. */
  const handleLoadRequest = ({url, isTopFrame}: {url: string; isTopFrame: boolean}) => {
    // Without `isUrlExternal`, every request stays in the web view. Frames stay there too, since
    // embedded content such as a video is part of the page.
    if (!isUrlExternal || !isTopFrame) return true;
    // Until the first page has loaded, new URLs are redirects, not links.
    if (!hasLoaded) return true;
    // The handler has to answer with a boolean at once, so the opening is not awaited.
    void openExternalUrl(url);
    return false;
  };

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
          shouldHandleBack={isOnTop}
          shouldLoad={handleLoadRequest}
          onLoadEnd={() => setHasLoaded(true)}
          onRestart={() => setHasLoaded(false)}
          renderFailure={reload => <PageFailure reload={reload} />}
        />
        <PageProgressBar hasLoaded={hasLoaded} />
      </View>
    </View>
  );
}
// The screen draws its own `ModalHeader`, so the navigation's top bar would be a second header.
GenericWebView.options = {topBar: {visible: false}} satisfies NavigationOptions;
