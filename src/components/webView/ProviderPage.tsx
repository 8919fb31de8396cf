import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {LoadingSpinner} from '@/components/LoadingSpinner';
import {WebView} from '@/platform/webView';
import type {WebViewProps} from '@/platform/webView/types';
import {COLORS} from '@/theme';
import {useIsSlow} from '@/utils/useIsSlow';

import {PageFailure} from './PageFailure';

/** A page of a payment provider in all the room there is, behind a spinner until it has loaded, or should have. */
export function ProviderPage(props: Omit<WebViewProps, 'onLoadEnd'>) {
  const [hasLoaded, setHasLoaded] = useState(false);
  // One picture without an answer keeps a page loading for a minute, and iPhones never tell that one has broken off.
  const isLate = useIsSlow(!hasLoaded);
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
      <LoadingSpinner loading={!hasLoaded} container={isLate ? styles.late : styles.cover} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  cover: {backgroundColor: COLORS.BASE_BACKGROUND},
  late: {pointerEvents: 'none'},
});
