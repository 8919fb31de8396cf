import type {ComponentPropsWithRef} from 'react';
import {ScrollView as NativeScrollView} from 'react-native';

export function ScrollView({
  showsVerticalScrollIndicator = false,
  ...props
}: ComponentPropsWithRef<typeof NativeScrollView>) {
  return <NativeScrollView showsVerticalScrollIndicator={showsVerticalScrollIndicator} {...props} />;
}
