import {useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type ComponentProps} from 'react';
import {BackHandler, StyleSheet} from 'react-native';
import {WebView as NativeWebView} from 'react-native-webview';

import {blurScript, isWebUrl, openExternalUrl} from './pages';
import type {WebViewProps} from './types';

type NativeProps = ComponentProps<typeof NativeWebView>;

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

/**
 * Shows the page in a native view. The view reports each navigation in this order:
 *
 * 1. `onShouldStartLoadWithRequest` decides whether the page can open a URL. Android waits only 250 ms for the
 *    decision, and then opens the URL.
 * 2. `onNavigationStateChange` reports the new URL. If step 1 rejected that URL too late, the page restarts.
 * 3. `onLoadEnd` reports that the page has loaded or failed.
 */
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
  const currentUrl = useRef('');
  const rejectedUrl = useRef('');
  const hasLoaded = useRef(false);
  const restartPage = () => restart(hasLoaded.current);

  // iOS logs a warning if it can't convert the script's result, so the result is always `true`.
  const run = (script: string) => view.current?.injectJavaScript(`${script};true;`);
  useImperativeHandle(ref, () => ({
    run,
    focus: () => view.current?.requestFocus(),
    blur: () => run(blurScript),
  }));

  const [canGoBack, setCanGoBack] = useState(false);
  const onBackPress = useEffectEvent(() => {
    if (!shouldHandleBack?.()) return false;
    view.current?.goBack();
    return true;
  });
  useEffect(() => {
    if (!canGoBack) return undefined;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => onBackPress());
    return () => subscription.remove();
  }, [canGoBack]);

  const handleLoadRequest: NativeProps['onShouldStartLoadWithRequest'] = ({url, ...request}) => {
    // Android always reports `isTopFrame: true`, and never a click.
    const isTopFrame = request.isTopFrame !== false;
    const isClick = request.navigationType === 'click';
    rejectedUrl.current = url;
    if (!shouldLoad({url, isTopFrame})) return false;
    if (isWebUrl(url)) {
      rejectedUrl.current = '';
      return true;
    }
    // Prevents ads in frames from opening other apps without a tap.
    if (isTopFrame || isClick) openExternalUrl(url);
    return false;
  };

  const handleNavigation: NativeProps['onNavigationStateChange'] = navigation => {
    setCanGoBack(navigation.canGoBack);
    const {url} = navigation;
    if (url === currentUrl.current) return;
    currentUrl.current = url;
    if (url === rejectedUrl.current) restartPage();
    else onNavigate?.(url);
  };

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
