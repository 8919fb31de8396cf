import type {ComponentProps} from 'react';
import {StyleSheet, View} from 'react-native';

import {PrimaryButton, useGhostTapGuard} from '@/components';
import {useHasBlockingOverlay} from '@/platform/navigation/overlayStore';
import {slowDoubleTapTime} from '@/platform/touchable/useHasJustChanged';

/**
 * A button that starts a payment. Ignores taps shortly after it appears or an overlay above it closes, because they may
 * be the second half of a double tap on another button. The button is dimmed during that time.
 */
export function PayButton(props: ComponentProps<typeof PrimaryButton>) {
  const {acceptsTaps, touchProps} = useGhostTapGuard(!useHasBlockingOverlay(), slowDoubleTapTime);
  return (
    <View collapsable={false} {...touchProps} style={!acceptsTaps && !props.disabled && styles.inactive}>
      <PrimaryButton {...props} />
    </View>
  );
}

const styles = StyleSheet.create({inactive: {opacity: 0.3}});
