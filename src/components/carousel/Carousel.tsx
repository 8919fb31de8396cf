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
import {getCardSnapProps} from './snapping';

const {styles} = createThemedStyles({
  base: {
    container: {width: '100%'},
    // In a browser each page has a box of its own around it, which it fills.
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
  /** Cards that show the edge of the next one, in place of whole pages. */
  teaseCards?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

export function Carousel({children, teaseCards = false, containerStyle, dotContainerStyle, ...dots}: Props) {
  const pages = Children.toArray(children);
  const interval = teaseCards ? styles.card.width + styles.card.marginRight : wp(100);

  const position = useSharedValue(0);
  const [currentPosition, setCurrentPosition] = useState(0);
  const follow = useAnimatedScrollHandler(({contentOffset}) => position.set(contentOffset.x / interval));
  useAnimatedReaction(
    () => Math.round(position.get()),
    (page, previous) => {
      if (page !== previous) scheduleOnRN(setCurrentPosition, page);
    },
  );

  const [pagesInSight] = useState(() => new VisibilityGroup());
  const showPages = (first: number, last: number) =>
    pagesInSight.setVisibleItems(Array.from({length: last - first + 1}, (_, page) => first + page));
  // Beside a card its neighbours show, beside a page only while it moves. Its last step may be missing.
  const reach = teaseCards ? 1 : 0;
  useAnimatedReaction(
    () => ({
      first: Math.floor(position.get() + 0.1) - reach,
      last: Math.ceil(position.get() - 0.1) + reach,
    }),
    ({first, last}, previous) => {
      if (first !== previous?.first || last !== previous.last) scheduleOnRN(showPages, first, last);
    },
  );

  // In another window the same offset may lie between two pages. Until these have their new sizes, Android goes no further
  // than the old ones reached.
  const scroller = useRef<Animated.ScrollView>(null);
  const stayOnPage = useEffectEvent((width: number) => {
    const x = currentPosition * width;
    if (x) runAfterPaint(() => scroller.current?.scrollTo({x, animated: false}));
  });
  useEffect(() => stayOnPage(interval), [interval]);

  const styleOf = (page: number) =>
    teaseCards
      ? [styles.card, page === 0 && styles.firstCard, page === pages.length - 1 && styles.lastCard]
      : styles.page;

  return (
    <View style={[styles.container, containerStyle]}>
      <Animated.ScrollView
        ref={scroller}
        horizontal
        scrollsToTop={false}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={follow}
        {...(teaseCards ? getCardSnapProps(interval, styles.firstCard.marginLeft) : {pagingEnabled: true})}
      >
        {pages.map((page, index) => (
          <View key={index} style={styleOf(index)}>
            <VisibilityGroupItem group={pagesInSight} index={index}>
              {page}
            </VisibilityGroupItem>
          </View>
        ))}
      </Animated.ScrollView>
      <CarouselIndicators
        {...dots}
        position={position}
        length={pages.length}
        currentPosition={currentPosition}
        dotContainerStyle={[styles.dots, dotContainerStyle]}
      />
    </View>
  );
}
