import type {ComponentProps} from 'react';
import {StyleSheet, View} from 'react-native';

import {PrimaryButton, useGhostTapGuard} from '@/components';
import {useHasBlockingOverlay} from '@/platform/navigation/overlayStore';
import {slowDoubleTapTime} from '@/platform/touchable/useHasJustChanged';

/**
 * A button that starts a payment. It is dimmed and ignores taps for a moment after it appears or an overlay closes.
 * Otherwise, the second tap of a double tap on another button could start a payment.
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
