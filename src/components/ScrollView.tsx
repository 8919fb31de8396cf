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
  /** Nothing stands below it. Then it goes on behind the system's own bar, and still ends above. */
  reachesScreenBottom?: boolean;
};

/** Android leaves a row where it stands when it gets shorter, with nothing to see if that is beyond its end. */
function useStayInRow(scroller: RefObject<NativeScrollView | null>) {
  const last = useRef({x: 0, width: 0});
  return {
    onScroll({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) {
      last.current.x = nativeEvent.contentOffset.x;
    },
    onContentSizeChange(width: number) {
      // It goes no further than to its end, whatever is asked for. But it tells of a new one before it has it.
      if (width < last.current.width) {
        runAfterPaint(() => scroller.current?.scrollTo({x: last.current.x, animated: false}));
      }
      last.current.width = width;
    },
  };
}

/** By default phones take the first tap beside an open keyboard for closing it, whatever was tapped. */
export function ScrollView({
  ref,
  reachesScreenBottom = false,
  style,
  contentContainerStyle,
  onLayout,
  onFocus,
  showsVerticalScrollIndicator = false,
  keyboardShouldPersistTaps = 'handled',
  ...props
}: Props) {
  const behindBar = useBottomInset(reachesScreenBottom);
  const isInSight = useIsVisible();
  const {scroller, content, scrollToFocusedField} = useScrollToFocusedField();
  useImperativeHandle(ref, () => scroller.current!, [scroller]);
  const stayInRow = useStayInRow(scroller);
  return (
    <InScrollViewContext value>
      <NativeScrollView
        ref={scroller}
        innerViewRef={content}
        style={[style, behindBar > 0 && {marginBottom: -behindBar}]}
        // A border adds to whatever padding there is.
        contentContainerStyle={[
          contentContainerStyle,
          behindBar > 0 && {borderBottomWidth: behindBar, borderColor: 'transparent'},
        ]}
        showsVerticalScrollIndicator={showsVerticalScrollIndicator}
        // A tap on an iPhone's status bar means the one page that says so, and none if several do.
        scrollsToTop={isInSight && !props.horizontal}
        keyboardShouldPersistTaps={keyboardShouldPersistTaps}
        onLayout={event => {
          scrollToFocusedField();
          // Whoever scrolls further has the last word.
          onLayout?.(event);
        }}
        // Fields hand it on to what they stand in, also when the keyboard is open already.
        onFocus={event => {
          onFocus?.(event);
          scrollToFocusedField();
        }}
        {...(props.horizontal && isAndroid() && stayInRow)}
        {...props}
      />
    </InScrollViewContext>
  );
}
