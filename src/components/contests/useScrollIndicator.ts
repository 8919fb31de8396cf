import {useState} from 'react';
import type {LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {useSharedValue} from 'react-native-reanimated';

/** Measures a scroll view for its `ScrollIndicator`. Pass the returned event handlers to the scroll view. */
export function useScrollIndicator({horizontal = false}: {horizontal?: boolean} = {}) {
  const scrollAnimatedValue = useSharedValue(0);
  const [contentSize, setContentSize] = useState(1);
  const [containerSize, setContainerSize] = useState(1);
  return {
    scrollAnimatedValue,
    contentSize,
    containerSize,
    onScroll: ({nativeEvent: {contentOffset}}: NativeSyntheticEvent<NativeScrollEvent>) =>
      scrollAnimatedValue.set(horizontal ? contentOffset.x : contentOffset.y),
    onContentSizeChange: (width: number, height: number) => setContentSize(horizontal ? width : height),
    onLayout: ({nativeEvent: {layout}}: LayoutChangeEvent) =>
      setContainerSize(horizontal ? layout.width : layout.height),
  };
}
