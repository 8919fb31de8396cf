import {useImperativeHandle, useRef, type ComponentPropsWithRef, type RefObject} from 'react';
import {
  ScrollView as NativeScrollView,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';

import {useIsVisible} from '@/platform/inSight';
import {useBottomInset} from '@/platform/navigation/KeyboardAvoidingArea';
import {InScroller} from '@/platform/touchable/InScroller';
import {isAndroid} from '@/utils/platform';
import {afterPaint} from '@/utils/timing';

import {useFieldInSight} from './useFieldInSight';

type Props = ComponentPropsWithRef<typeof NativeScrollView> & {
  /** Nothing stands below it. Then it goes on behind the system's own bar, and still ends above. */
  endsScreen?: boolean;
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
        afterPaint(() => scroller.current?.scrollTo({x: last.current.x, animated: false}));
      }
      last.current.width = width;
    },
  };
}

/** By default phones take the first tap beside an open keyboard for closing it, whatever was tapped. */
export function ScrollView({
  ref,
  endsScreen = false,
  style,
  contentContainerStyle,
  onLayout,
  onFocus,
  showsVerticalScrollIndicator = false,
  keyboardShouldPersistTaps = 'handled',
  ...props
}: Props) {
  const behindBar = useBottomInset(endsScreen);
  const isInSight = useIsVisible();
  const {scroller, content, followField} = useFieldInSight();
  useImperativeHandle(ref, () => scroller.current!, [scroller]);
  const stayInRow = useStayInRow(scroller);
  return (
    <InScroller value>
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
          followField();
          // Whoever scrolls further has the last word.
          onLayout?.(event);
        }}
        // Fields hand it on to what they stand in, also when the keyboard is open already.
        onFocus={event => {
          onFocus?.(event);
          followField();
        }}
        {...(props.horizontal && isAndroid() && stayInRow)}
        {...props}
      />
    </InScroller>
  );
}
