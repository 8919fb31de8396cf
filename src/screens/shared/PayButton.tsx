import type {ComponentProps} from 'react';
import {StyleSheet, View} from 'react-native';

import {PrimaryButton, useGhostTapGuard} from '@/components';
import {useHasBlockingOverlay} from '@/platform/navigation/overlayStore';
import {slowDoubleTapTime} from '@/platform/touchable/useHasJustChanged';

/**
 * Button that starts a payment. Ignores taps for a moment after it appears or an overlay closes so that a double tap
 * on another button can't start a payment.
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
