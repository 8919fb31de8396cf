import {useRef} from 'react';
import {StyleSheet} from 'react-native';
import {WebView as NativeWebView} from 'react-native-webview';

import type {WebViewProps} from './types';

/** A web page inside the client. */
export function WebView({source, playInlineVideo, onLeave, onLoadEnd}: WebViewProps) {
  const hasLoaded = useRef(false);

  return (
    <NativeWebView
      source={{uri: source}}
      style={styles.page}
      textZoom={100}
      allowsInlineMediaPlayback={playInlineVideo}
      onLoadEnd={() => {
        hasLoaded.current = true;
        onLoadEnd();
      }}
      onShouldStartLoadWithRequest={({url, isTopFrame}) => {
        // Until the first page is there, other addresses are where it was redirected to. Android doesn't tell frames
        // apart, but most of them load with their page.
        if (!onLeave || !hasLoaded.current || isTopFrame === false) return true;
        onLeave(url);
        return false;
      }}
    />
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: 'white'}});
