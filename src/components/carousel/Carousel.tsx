/*
 * Shows its children as a horizontal row of pages or cards, with indicators at the bottom edge.
 * The scroll handler converts each offset to a position in pages and keeps it in a shared value,
 * which the indicators animate from directly. Two reactions watch that value on the UI thread and
 * call back to React only when a whole page number changes: one updates `currentPosition`, the
 * other tells the visibility group which items are on screen. After a resize, `currentPosition`
 * decides where to scroll.
 */
import {Children, useEffect, useEffectEvent, useRef, useState, type ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';
import Animated, {
  useAnimatedReaction,
  useAnimatedScrollHandler,
  useSharedValue,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {VisibilityGroupItem, VisibilityGroup} from '@/platform/visibility';
import {createThemedStyles, scaledWidth, wp} from '@/theme';
import {runAfterPaint} from '@/utils/timing';

import {CarouselIndicators, type DotProps} from './CarouselIndicators';
import {getCardSnapProps} from './getCardSnapProps';

const {styles} = createThemedStyles({
  base: {
    container: {width: '100%'},
    // Fills the wrapper view that React Native Web adds around each page.
    page: {flexGrow: 1, width: wp(100), alignItems: 'center', justifyContent: 'center'},
    card: {
      width: scaledWidth(343),
      alignItems: 'center',
      justifyContent: 'center',
      marginRight: scaledWidth(8),
    },
    firstCard: {marginLeft: scaledWidth(16)},
    lastCard: {marginRight: scaledWidth(16)},
    dots: {position: 'absolute', bottom: 0},
  },
});

type Props = DotProps & {
  children?: ReactNode;
  /** Shows cards instead of full-width pages, with the edge of the next card visible. */
  teaseCards?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

export function Carousel({
  children,
  teaseCards = false,
  containerStyle,
  dotContainerStyle,
  ...dotProps
}: Props) {
  const pages = Children.toArray(children);
  // Distance between the starts of two neighboring pages. It must match the rendered layout,
  // because dividing the offset by it gives the page number.
  const snapInterval = teaseCards ? styles.card.width + styles.card.marginRight : wp(100);

  const position = useSharedValue(0);
  const [currentPosition, setCurrentPosition] = useState(0);
  const onScroll = useAnimatedScrollHandler(({contentOffset}) =>
    position.set(contentOffset.x / snapInterval),
  );
  useAnimatedReaction(
    () => Math.round(position.get()),
    (page, previousPage) => {
      // Rounding switches pages halfway: position 1.4 gives page 1, and 1.5 gives page 2. The
      // comparison avoids a call to React for each scroll event within a page.
      if (page !== previousPage) scheduleOnRN(setCurrentPosition, page);
    },
  );

  const [visiblePages] = useState(() => new VisibilityGroup());
  // Both ends are included, so 1 and 3 give 1, 2 and 3. With cards, the range can pass the ends:
  // at position 0 it runs from -1 to 1, and no item has the index -1.
  const setVisiblePages = (first: number, last: number) =>
    visiblePages.setVisibleItems(Array.from({length: last - first + 1}, (_, offset) => first + offset));
  // Neighboring cards are always partly visible.
  const visibleNeighbors = teaseCards ? 1 : 0;
  // Without cards, position 1.05 gives 1 for both ends, so one page is visible, while 1.5 gives 1
  // and 2.
  useAnimatedReaction(
    // Tolerate an offset of 0.1 pages, because the last scroll event may be missing.
    () => ({
      first: Math.floor(position.get() + 0.1) - visibleNeighbors,
      last: Math.ceil(position.get() - 0.1) + visibleNeighbors,
    }),
    ({first, last}, previous) => {
      if (first !== previous?.first || last !== previous.last) scheduleOnRN(setVisiblePages, first, last);
    },
  );

  // Scroll back to the current page after the window is resized. Wait for the next paint, because Android can't scroll
  // beyond the old content width.
  const scrollView = useRef<Animated.ScrollView>(null);
  // An effect event reads the latest `currentPosition` without being a dependency. Otherwise, each
  // page change would also trigger a scroll.
  const scrollToCurrentPage = useEffectEvent((pageWidth: number) => {
    const x = currentPosition * pageWidth;
    // Page 0 starts at 0 for any width, so it needs no scrolling.
    if (x) runAfterPaint(() => scrollView.current?.scrollTo({x, animated: false}));
  });
  useEffect(() => scrollToCurrentPage(snapInterval), [snapInterval]);

  const getPageStyle = (index: number) => {
    if (!teaseCards) return styles.page;
    // A single card is both first and last, and gets both outer margins.
    return [styles.card, index === 0 && styles.firstCard, index === pages.length - 1 && styles.lastCard];
  };

  return (
    <View style={[styles.container, containerStyle]}>
      <Animated.ScrollView
        ref={scrollView}
        horizontal
        scrollsToTop={false}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={onScroll}
        {...(teaseCards
          ? getCardSnapProps(snapInterval, styles.firstCard.marginLeft)
          : {pagingEnabled: true})}
      >
        {pages.map((page, index) => (
          <View key={index} style={getPageStyle(index)}>
            <VisibilityGroupItem group={visiblePages} index={index}>
              {page}
            </VisibilityGroupItem>
          </View>
        ))}
      </Animated.ScrollView>
      <CarouselIndicators
        {...dotProps}
        position={position}
        length={pages.length}
        currentPosition={currentPosition}
        dotContainerStyle={[styles.dots, dotContainerStyle]}
      />
    </View>
  );
}
