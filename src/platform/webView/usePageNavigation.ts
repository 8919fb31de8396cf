import {useEffect, useEffectEvent, useRef, useState, type ComponentProps} from 'react';
import {BackHandler} from 'react-native';
import type {WebView as NativeWebView} from 'react-native-webview';

import {isWebUrl, openExternalUrl} from './pages';
import type {WebViewProps} from './types';

type NativeProps = ComponentProps<typeof NativeWebView>;

type Options = Required<Pick<WebViewProps, 'shouldLoad'>> &
  Pick<WebViewProps, 'onNavigate' | 'shouldHandleBack'> & {
    restartPage: () => void;
    goBack: () => void;
  };

/**
 * Decides which URLs the page can open, and handles Android's back button. The native view reports each navigation in
 * this order:
 *
 * 1. `onShouldStartLoadWithRequest` decides whether the page can open a URL. Android waits only 250 ms for the
 *    decision, and then opens the URL.
 * 2. `onNavigationStateChange` reports the new URL. If step 1 rejected that URL too late, the page restarts.
 * 3. `onLoadEnd` reports that the page has loaded or failed.
 */
export function usePageNavigation({shouldLoad, onNavigate, restartPage, shouldHandleBack, goBack}: Options) {
  const currentUrl = useRef('');
  const rejectedUrl = useRef('');

  const [canGoBack, setCanGoBack] = useState(false);
  const onBackPress = useEffectEvent(() => {
    if (!shouldHandleBack?.()) return false;
    goBack();
    return true;
  });
  useEffect(() => {
    if (!canGoBack) return undefined;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => onBackPress());
    return () => subscription.remove();
  }, [canGoBack]);

  const handleLoadRequest: NativeProps['onShouldStartLoadWithRequest'] = ({url, ...request}) => {
    // Android always reports `isTopFrame: true`, and never reports clicks.
    const isTopFrame = request.isTopFrame !== false;
    const isClick = request.navigationType === 'click';
    rejectedUrl.current = url;
    if (!shouldLoad({url, isTopFrame})) return false;
    if (isWebUrl(url)) {
      rejectedUrl.current = '';
      return true;
    }
    // Don't let ads in frames open other apps without a tap.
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

  return {handleLoadRequest, handleNavigation};
}
