import {useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react';
import {BackHandler, StyleSheet} from 'react-native';
import {WebView as NativeWebView} from 'react-native-webview';

import {blurScript, isWebUrl, openExternalUrl} from './pages';
import type {WebViewProps} from './types';

/** A web page inside the client. */
export function WebView(props: WebViewProps) {
  const {renderFailure, onLoadEnd, onRestart} = props;
  const [{visit, isPossible}, setVisit] = useState({visit: 1, isPossible: true});
  const restart = (wasLoaded: boolean) => {
    onRestart?.();
    // One that ends before it is there might do so again and again.
    setVisit({visit: visit + 1, isPossible: wasLoaded});
    if (!wasLoaded) onLoadEnd?.();
  };
  if (!isPossible) return renderFailure?.(() => restart(true));

  // A view whose page was ended can't show another.
  return <Visit key={visit} {...props} onEnd={restart} />;
}

function Visit({
  ref,
  source,
  shouldLoad = () => true,
  onNavigate,
  onMessage,
  scriptOnLoad,
  onLoadEnd,
  onEnd,
  renderFailure,
  playInlineVideo,
  scrolls = true,
  zoomsToFit = true,
  shouldHandleBack,
  opensWindows,
  movesFocus,
}: WebViewProps & {onEnd: (wasLoaded: boolean) => void}) {
  const view = useRef<NativeWebView<object>>(null);
  const address = useRef('');
  const refused = useRef('');
  const hasLoaded = useRef(false);
  const handleEnd = () => onEnd(hasLoaded.current);
  // The phones show a warning for scripts that end in a value.
  const run = (script: string) => view.current?.injectJavaScript(`${script};true;`);
  useImperativeHandle(ref, () => ({
    run,
    focus: () => view.current?.requestFocus(),
    blur: () => run(blurScript),
  }));

  const [hasEarlier, setHasEarlier] = useState(false);
  const onBackPress = useEffectEvent(() => {
    if (!shouldHandleBack?.()) return false;
    view.current?.goBack();
    return true;
  });
  useEffect(() => {
    if (!hasEarlier) return undefined;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => onBackPress());
    return () => subscription.remove();
  }, [hasEarlier]);

  return (
    <NativeWebView<object>
      ref={view}
      source={source}
      style={styles.page}
      // Else a view around it that answers taps takes the finger from the page on Android, and its fields hear of none.
      onStartShouldSetResponder={() => true}
      textZoom={100}
      // On iPhones a page would else stand still as soon as the finger lets go. As "normal" it would end the client on Android.
      decelerationRate={0.998}
      // At every keyboard from then on, it would give the clock the colour that it had when the first page opened.
      autoManageStatusBarEnabled={false}
      // Android would tell any page where the player is, without a question: they allowed it to the client.
      geolocationEnabled={false}
      originWhitelist={['*']}
      allowsInlineMediaPlayback={playInlineVideo}
      scrollEnabled={scrolls}
      nestedScrollEnabled={scrolls}
      showsVerticalScrollIndicator={scrolls}
      scalesPageToFit={zoomsToFit}
      allowsBackForwardNavigationGestures={Boolean(shouldHandleBack)}
      javaScriptCanOpenWindowsAutomatically={opensWindows}
      keyboardDisplayRequiresUserAction={!movesFocus}
      injectedJavaScript={scriptOnLoad && `${scriptOnLoad};true;`}
      onLoadEnd={() => {
        hasLoaded.current = true;
        onLoadEnd?.();
      }}
      onContentProcessDidTerminate={handleEnd}
      onRenderProcessGone={handleEnd}
      // Loaded again in its place, a page that was given as text comes back empty, and what a form led to not at all.
      renderError={renderFailure && (() => renderFailure(handleEnd))}
      onMessage={onMessage && (({nativeEvent}) => onMessage(nativeEvent.data))}
      onNavigationStateChange={({url, canGoBack}) => {
        setHasEarlier(canGoBack);
        if (url === address.current) return;
        address.current = url;
        // Android waits for a busy client no longer than a moment, and then leads the page away all the same.
        if (url === refused.current) handleEnd();
        else onNavigate?.(url);
      }}
      onShouldStartLoadWithRequest={({url, ...request}) => {
        // Android says neither.
        const isTopFrame = request.isTopFrame !== false;
        const isTouched = request.navigationType === 'click';
        refused.current = url;
        if (!shouldLoad({url, isTopFrame})) return false;
        if (isWebUrl(url)) {
          refused.current = '';
          return true;
        }
        // Advertisements stand in frames, and would open other apps without a touch.
        if (isTopFrame || isTouched) openExternalUrl(url);
        return false;
      }}
      onOpenWindow={({nativeEvent: {targetUrl}}) => {
        if (shouldLoad({url: targetUrl, isTopFrame: true})) openExternalUrl(targetUrl);
      }}
    />
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: 'white'}});
