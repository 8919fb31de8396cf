import type {ComponentProps} from 'react';
import {StyleSheet, View} from 'react-native';

import {PrimaryButton, useGhostTapGuard} from '@/components';
import {useIsCoveredByOverlay} from '@/platform/navigation/overlayStore';
import {slowDoubleTapTime} from '@/platform/touchable/useHasJustChanged';

/**
 * Moves money at a press. What has led here, or the last button of a drawer above, may have stood in the same place: even
 * a slow double tap must not pay. Until then it looks like a button that can't be pressed yet.
 */
export function PayButton(props: ComponentProps<typeof PrimaryButton>) {
  const {acceptsTaps, touchProps} = useGhostTapGuard(!useIsCoveredByOverlay(), slowDoubleTapTime);
  return (
    <View collapsable={false} {...touchProps} style={!acceptsTaps && !props.disabled && styles.waiting}>
      <PrimaryButton {...props} />
    </View>
  );
}

const styles = StyleSheet.create({waiting: {opacity: 0.3}});
