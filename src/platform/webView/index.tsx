import {useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {WebView as NativeWebView} from 'react-native-webview';

import {blurScript, openExternalUrl} from './pages';
import type {WebViewProps} from './types';
import {usePageNavigation} from './usePageNavigation';

/** Shows a web page inside the app. */
export function WebView(props: WebViewProps) {
  const {renderFailure, onLoadEnd, onRestart} = props;
  const [{viewId, hasFailed}, setView] = useState({viewId: 1, hasFailed: false});

  const restart = (hadLoaded: boolean) => {
    onRestart?.();
    // Doesn't restart a page that stopped before it had loaded, because it may stop again. The player can retry
    // instead.
    setView({viewId: viewId + 1, hasFailed: !hadLoaded});
    if (!hadLoaded) onLoadEnd?.();
  };
  if (hasFailed) return renderFailure?.(() => restart(true));

  // Each restart creates a new native view, because a view can't load anything after the OS has terminated its page.
  return <PageView key={viewId} {...props} restart={restart} />;
}

/** Shows the page in a native view. */
function PageView({
  ref,
  source,
  shouldLoad = () => true,
  onNavigate,
  onMessage,
  scriptOnLoad,
  onLoadEnd,
  restart,
  renderFailure,
  playInlineVideo,
  scrolls = true,
  zoomsToFit = true,
  shouldHandleBack,
  canOpenWindows,
  canMoveFocus,
}: WebViewProps & {restart: (hadLoaded: boolean) => void}) {
  const view = useRef<NativeWebView<object>>(null);
  const hasLoaded = useRef(false);
  const restartPage = () => restart(hasLoaded.current);

  // iOS logs a warning if it can't convert the script's result, so the result is always `true`.
  const run = (script: string) => view.current?.injectJavaScript(`${script};true;`);
  useImperativeHandle(ref, () => ({
    run,
    focus: () => view.current?.requestFocus(),
    blur: () => run(blurScript),
  }));

  const {handleLoadRequest, handleNavigation} = usePageNavigation({
    shouldLoad,
    onNavigate,
    restartPage,
    shouldHandleBack,
    goBack: () => view.current?.goBack(),
  });

  return (
    <NativeWebView<object>
      ref={view}
      source={source}
      style={styles.page}
      // On Android, a pressable parent would otherwise take the page's touches, and fields couldn't be focused.
      onStartShouldSetResponder={() => true}
      textZoom={100}
      // The same value as "normal", which would crash on Android. The default of 0 would stop scrolling on iOS as soon
      // as the touch ends.
      decelerationRate={0.998}
      // On iOS, the web view would otherwise restore an outdated status bar style when the keyboard opens.
      autoManageStatusBarEnabled={false}
      // On Android, pages could otherwise get the player's location without asking, because the app has the permission.
      geolocationEnabled={false}
      originWhitelist={['*']}
      allowsInlineMediaPlayback={playInlineVideo}
      scrollEnabled={scrolls}
      nestedScrollEnabled={scrolls}
      showsVerticalScrollIndicator={scrolls}
      scalesPageToFit={zoomsToFit}
      allowsBackForwardNavigationGestures={Boolean(shouldHandleBack)}
      javaScriptCanOpenWindowsAutomatically={canOpenWindows}
      keyboardDisplayRequiresUserAction={!canMoveFocus}
      injectedJavaScript={scriptOnLoad && `${scriptOnLoad};true;`}
      onShouldStartLoadWithRequest={handleLoadRequest}
      onNavigationStateChange={handleNavigation}
      onLoadEnd={() => {
        hasLoaded.current = true;
        onLoadEnd?.();
      }}
      onContentProcessDidTerminate={restartPage}
      onRenderProcessGone={restartPage}
      // Retries in a new view, because reloading the same view fails for HTML sources and submitted forms.
      renderError={renderFailure && (() => renderFailure(restartPage))}
      onMessage={onMessage && (({nativeEvent}) => onMessage(nativeEvent.data))}
      onOpenWindow={({nativeEvent: {targetUrl}}) => {
        if (shouldLoad({url: targetUrl, isTopFrame: true})) openExternalUrl(targetUrl);
      }}
    />
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: 'white'}});
