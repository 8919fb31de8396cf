import {useImperativeHandle, useRef, type ComponentPropsWithRef, type RefObject} from 'react';
import {
  ScrollView as NativeScrollView,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';

import {useIsVisible} from '@/platform/visibility';
import {useBottomInset} from '@/platform/navigation/KeyboardAvoidingArea';
import {InScrollViewContext} from '@/platform/touchable/InScrollViewContext';
import {isAndroid} from '@/utils/platform';
import {runAfterPaint} from '@/utils/timing';

import {useScrollToFocusedField} from './useScrollToFocusedField';

type Props = ComponentPropsWithRef<typeof NativeScrollView> & {
  /**
   * Set this if nothing is below the scroll view. It then extends behind the OS's bottom bar, and its content ends
   * above it.
   */
  reachesScreenBottom?: boolean;
};

/**
 * Scrolls a horizontal scroll view back to its end when its content gets narrower. Android doesn't do this, and would
 * show an empty area.
 */
function useOffsetCorrection(scrollViewRef: RefObject<NativeScrollView | null>) {
  const last = useRef({x: 0, width: 0});
  return {
    onScroll({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) {
      last.current.x = nativeEvent.contentOffset.x;
    },
    onContentSizeChange(width: number) {
      if (width < last.current.width) {
        // Waits until the new width applies. Android then limits the offset to the end of the content.
        runAfterPaint(() => scrollViewRef.current?.scrollTo({x: last.current.x, animated: false}));
      }
      last.current.width = width;
    },
  };
}

/** Scroll view that keeps the focused text field visible when the keyboard opens. */
export function ScrollView({
  ref,
  reachesScreenBottom = false,
  style,
  contentContainerStyle,
  onLayout,
  onFocus,
  showsVerticalScrollIndicator = false,
  // By default, the first tap next to an open keyboard only closes the keyboard, even if it hits a button.
  keyboardShouldPersistTaps = 'handled',
  ...props
}: Props) {
  const bottomInset = useBottomInset(reachesScreenBottom);
  const isVisible = useIsVisible();
  const {scrollViewRef, contentRef, scrollToFocusedField} = useScrollToFocusedField();
  useImperativeHandle(ref, () => scrollViewRef.current!, [scrollViewRef]);
  const offsetCorrection = useOffsetCorrection(scrollViewRef);
  return (
    <InScrollViewContext value>
      <NativeScrollView
        ref={scrollViewRef}
        innerViewRef={contentRef}
        style={[style, bottomInset > 0 && {marginBottom: -bottomInset}]}
        // A border keeps the caller's bottom padding, which a padding would replace.
        contentContainerStyle={[
          contentContainerStyle,
          bottomInset > 0 && {borderBottomWidth: bottomInset, borderColor: 'transparent'},
        ]}
        showsVerticalScrollIndicator={showsVerticalScrollIndicator}
        // A tap on the iOS status bar scrolls to the top only if exactly one scroll view has this prop.
        scrollsToTop={isVisible && !props.horizontal}
        keyboardShouldPersistTaps={keyboardShouldPersistTaps}
        onLayout={event => {
          scrollToFocusedField();
          // The caller's handler runs last, so that its scroll position wins.
          onLayout?.(event);
        }}
        // Handles a move to another field while the keyboard is open, which doesn't change the layout.
        onFocus={event => {
          onFocus?.(event);
          scrollToFocusedField();
        }}
        {...(props.horizontal && isAndroid() && offsetCorrection)}
        {...props}
      />
    </InScrollViewContext>
  );
}
