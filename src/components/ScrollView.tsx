import {useImperativeHandle, type ComponentPropsWithRef} from 'react';
import {ScrollView as NativeScrollView} from 'react-native';

import {useFieldInSight} from './useFieldInSight';

/** By default phones take the first tap beside an open keyboard for closing it, whatever was tapped. */
export function ScrollView({
  ref,
  onLayout,
  showsVerticalScrollIndicator = false,
  keyboardShouldPersistTaps = 'handled',
  ...props
}: ComponentPropsWithRef<typeof NativeScrollView>) {
  const {scroller, content, followField} = useFieldInSight();
  useImperativeHandle(ref, () => scroller.current!, [scroller]);
  return (
    <NativeScrollView
      ref={scroller}
      innerViewRef={content}
      showsVerticalScrollIndicator={showsVerticalScrollIndicator}
      keyboardShouldPersistTaps={keyboardShouldPersistTaps}
      onLayout={event => {
        onLayout?.(event);
        followField();
      }}
      {...props}
    />
  );
}
