import type {ComponentProps} from 'react';
import {View} from 'react-native';

import {PrimaryButton, useHasRisen} from '@/components';
import {slowDoubleTapTime} from '@/platform/touchable/useIsMoving';

/** A review may open right beneath the finger that has made the last pick: even a slow double tap must not pay. */
export function PayButton(props: ComponentProps<typeof PrimaryButton>) {
  const isInPlace = useHasRisen(true, slowDoubleTapTime);
  return (
    <View pointerEvents={isInPlace ? 'auto' : 'box-only'}>
      <PrimaryButton {...props} />
    </View>
  );
}
