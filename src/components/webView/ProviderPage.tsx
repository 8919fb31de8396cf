import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {LoadingSpinner} from '@/components/LoadingSpinner';
import {WebView} from '@/platform/webView';
import type {WebViewProps} from '@/platform/webView/types';
import {COLORS} from '@/theme';
import {useIsSlow} from '@/utils/useIsSlow';

import {PageFailure} from './PageFailure';

/** Web page of a payment provider. Hidden behind a spinner while it loads. */
export function ProviderPage(props: Omit<WebViewProps, 'onLoadEnd'>) {
  const [hasLoaded, setHasLoaded] = useState(false);
  // Reveal the page if it's slow. A single image can delay `onLoadEnd` by a minute, and iOS never calls it if loading
  // is interrupted.
  const isSlow = useIsSlow(!hasLoaded);
  return (
    <View style={styles.page}>
      <WebView
        {...props}
        onLoadEnd={() => setHasLoaded(true)}
        onRestart={() => {
          setHasLoaded(false);
          props.onRestart?.();
        }}
        renderFailure={reload => <PageFailure reload={reload} />}
      />
      <LoadingSpinner loading={!hasLoaded} container={isSlow ? styles.touchThrough : styles.cover} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  cover: {backgroundColor: COLORS.BASE_BACKGROUND},
  touchThrough: {pointerEvents: 'none'},
});
