import type {ComponentProps} from 'react';
import {StyleSheet, View} from 'react-native';

import {PrimaryButton, useHasRisen} from '@/components';
import {slowDoubleTapTime} from '@/platform/touchable/useIsMoving';

/**
 * Moves money at a press. What has led here may have stood right beneath it: even a slow double tap must not pay. Until
 * then it looks like a button that can't be pressed yet.
 */
export function PayButton(props: ComponentProps<typeof PrimaryButton>) {
  const {isInPlace, touches} = useHasRisen(true, slowDoubleTapTime);
  return (
    <View collapsable={false} {...touches} style={!isInPlace && !props.disabled && styles.waiting}>
      <PrimaryButton {...props} />
    </View>
  );
}

const styles = StyleSheet.create({waiting: {opacity: 0.3}});
