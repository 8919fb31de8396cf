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
  /** Lets the content scroll behind the gesture bar. Set this if nothing is below the scroll view. */
  reachesScreenBottom?: boolean;
};

/**
 * Prevents empty space when the content of a horizontal scroll view gets narrower. Android doesn't adjust the scroll
 * position automatically.
 */
function useOffsetCorrection(scrollViewRef: RefObject<NativeScrollView | null>) {
  const last = useRef({x: 0, width: 0});
  return {
    onScroll({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) {
      last.current.x = nativeEvent.contentOffset.x;
    },
    onContentSizeChange(width: number) {
      if (width < last.current.width) {
        // Scroll to the old position so that Android clamps it to the new width.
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
  // By default, the first tap on a button would only close the keyboard.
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
        // Use a border for the inset, because padding would override the padding in `contentContainerStyle`.
        contentContainerStyle={[
          contentContainerStyle,
          bottomInset > 0 && {borderBottomWidth: bottomInset, borderColor: 'transparent'},
        ]}
        showsVerticalScrollIndicator={showsVerticalScrollIndicator}
        // On iOS, a tap on the status bar scrolls to the top only if exactly one scroll view has this prop.
        scrollsToTop={isVisible && !props.horizontal}
        keyboardShouldPersistTaps={keyboardShouldPersistTaps}
        onLayout={event => {
          scrollToFocusedField();
          // Called last so that the caller can override the scroll position.
          onLayout?.(event);
        }}
        // `onLayout` isn't called if the focus moves to another field while the keyboard is open.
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
