import {useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {WebView as NativeWebView} from 'react-native-webview';

import {blurScript, openExternalUrl} from './pages';
import type {WebViewProps} from './types';
import {usePageNavigation} from './usePageNavigation';

export function WebView(props: WebViewProps) {
  const {renderFailure, onLoadEnd, onRestart} = props;
  const [{viewId, hasFailed}, setView] = useState({viewId: 1, hasFailed: false});

  const restart = (hadLoaded: boolean) => {
    onRestart?.();
    // If the page failed before it had loaded, it may fail again. Let the player decide whether to retry.
    setView({viewId: viewId + 1, hasFailed: !hadLoaded});
    if (!hadLoaded) onLoadEnd?.();
  };
  if (hasFailed) return renderFailure?.(() => restart(true));

  // Create a new native view for each restart. A view can't load anything after the OS has terminated its page.
  return <PageView key={viewId} {...props} restart={restart} />;
}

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

  // End the script with `true`, because iOS logs a warning if it can't convert the script's result.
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
      // Keeps pressable parents from taking the page's touches on Android. Otherwise, fields couldn't be focused.
      onStartShouldSetResponder={() => true}
      textZoom={100}
      // Equals "normal", but the string would crash the app on Android. With the default of 0, scrolling on iOS would
      // stop when the touch ends.
      decelerationRate={0.998}
      // Keeps the web view from restoring an outdated status bar style when the keyboard opens on iOS.
      autoManageStatusBarEnabled={false}
      // Otherwise, pages could read the location on Android without asking, because the app has the permission.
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
      // Retry in a new view, because reloading fails for HTML sources and submitted forms.
      renderError={renderFailure && (() => renderFailure(restartPage))}
      onMessage={onMessage && (({nativeEvent}) => onMessage(nativeEvent.data))}
      onOpenWindow={({nativeEvent: {targetUrl}}) => {
        if (shouldLoad({url: targetUrl, isTopFrame: true})) openExternalUrl(targetUrl);
      }}
    />
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: 'white'}});
