import type {ComponentProps} from 'react';
import {View} from 'react-native';

import {PrimaryButton, useHasRisen} from '@/components';
import {slowDoubleTapTime} from '@/platform/touchable/useIsMoving';

/** Moves money at a press. What has led here may have stood right beneath it: even a slow double tap must not pay. */
export function PayButton({disabled, ...props}: ComponentProps<typeof PrimaryButton>) {
  const {isInPlace, touches} = useHasRisen(true, slowDoubleTapTime);
  return (
    <View {...touches}>
      <PrimaryButton {...props} disabled={disabled || !isInPlace} />
    </View>
  );
}
