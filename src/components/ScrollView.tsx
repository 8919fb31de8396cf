import type {ComponentPropsWithRef} from 'react';
import {ScrollView as NativeScrollView} from 'react-native';

/** By default phones take the first tap beside an open keyboard for closing it, whatever was tapped. */
export function ScrollView({
  showsVerticalScrollIndicator = false,
  keyboardShouldPersistTaps = 'handled',
  ...props
}: ComponentPropsWithRef<typeof NativeScrollView>) {
  return (
    <NativeScrollView
      showsVerticalScrollIndicator={showsVerticalScrollIndicator}
      keyboardShouldPersistTaps={keyboardShouldPersistTaps}
      {...props}
    />
  );
}
