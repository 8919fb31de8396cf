import {FlashList, type FlashListProps, type FlashListRef} from '@shopify/flash-list';
import {
  createContext,
  useCallback,
  useContext,
  useImperativeHandle,
  useRef,
  useState,
  type ComponentPropsWithRef,
  type ReactElement,
  type ReactNode,
  type Ref,
} from 'react';
import {ScrollView, View, type ScrollViewProps, type ViewStyle} from 'react-native';
import Animated, {type ScrollHandlerProcessed} from 'react-native-reanimated';

import {LoadingSpinner} from '@/components/LoadingSpinner';
import {showFailure} from '@/navigation/messages';
import {useRerenderOnResize} from '@/platform/dimensions';
import {useBottomInset} from '@/platform/navigation/KeyboardAvoidingArea';
import {VisibilityGroupItem, VisibilityGroup, useIsVisible} from '@/platform/visibility';
import {RefreshControl} from '@/platform/refreshControl';
import {useRerenderOnTimeZoneChange} from '@/platform/timeZone';
import {InScrollViewContext} from '@/platform/touchable/InScrollViewContext';
import {COLORS} from '@/theme';
import type {OperationError} from '@/utils/errors';
import {isIOS} from '@/utils/platform';

import {styles} from './lists.styles';
import {LoadFailure} from './LoadFailure';
import {getDefaultId} from './getDefaultId';
import {RowErrorBoundary} from './RowErrorBoundary';
import {RowIdContext} from './RowIdContext';
import {useMaintainScrollPosition} from './useMaintainScrollPosition';

type Outcome = {error?: OperationError | null} | void;

export type LongListProps<Row extends object> = {
  rows: Row[];
  /** One that is made anew by each drawing of the screen draws all rows in sight anew as well. */
  renderRow: (row: Row, index: number) => ReactElement | null;
  /** Tells rows apart; their `_id` by default. */
  getId?: (row: Row) => unknown;
  /** Rows of one kind look alike, so that what scrolls out of sight is drawn anew as one that comes in. */
  getRowType?: (row: Row) => string;

  header?: ReactElement;
  footer?: ReactElement;
  /** Stands in for rows when there are none. */
  empty?: ReactElement;

  isLoading?: boolean;
  /** Why rows are missing, at the end of those that are there. */
  error?: OperationError | null;
  retry?: () => void;
  /** Runs whenever the end is near. */
  loadMore?: () => void;

  /** Lets the player pull the list down. An error that it answers with is told in a banner. */
  onRefresh?: () => Promise<Outcome>;
  refreshColor?: string;

  /** How much of the top something lies over that makes way for the scrolling. */
  topInset?: number;
  onScroll?: ScrollHandlerProcessed | FlashListProps<Row>['onScroll'];
  /** Nothing stands below it. Then it goes on behind the system's own bar, and still ends above. */
  reachesScreenBottom?: boolean;
  ref?: Ref<LongListRef>;
};

export type LongListRef = Pick<FlashListRef<object>, 'scrollToOffset' | 'scrollToTop'>;

/** All rows in sight at once: the list measures itself anew after each batch. */
const firstDrawing = {initialDrawBatchSize: 10};

/** A tap on an iPhone's status bar takes the one list in sight back to its top. */
const Scroller = (props: ScrollViewProps) => <ScrollView {...props} scrollsToTop={useIsVisible()} />;
const drawScroller = isIOS() ? (props: ScrollViewProps) => <Scroller {...props} /> : undefined;

/** Takes handlers that run in the animation layer. */
const AnimatedList = Animated.createAnimatedComponent(FlashList<any>);

/** As soon as any of it can be seen. */
const anyOfARow = {itemVisiblePercentThreshold: 0, minimumViewTime: 0};

const RowIndex = createContext(0);
const Rows = createContext(new VisibilityGroup());

const Cell = ({index, ...view}: ComponentPropsWithRef<typeof View> & {index: number}) => (
  <RowIndex value={index}>
    <VisibilityGroupItem group={useContext(Rows)} index={index}>
      <View {...view} role="listitem" />
    </VisibilityGroupItem>
  </RowIndex>
);

/** Browsers let a list hold nothing but items, so what stands above and below the rows is one as well. */
const asItem = (part: ReactNode, style?: ViewStyle) =>
  part ? (
    <View role="listitem" style={style}>
      {part}
    </View>
  ) : null;

/** The list itself draws a row only when the row changes, not when it moves. */
const AtIndex = ({children}: {children: (index: number) => ReactNode}) => children(useContext(RowIndex));

/**
 * Any number of rows, of which only those in sight exist. With the rows of `usePagedRows` it asks for pages as the
 * player goes on; other rows, such as a contest's questions, are given to it all at once.
 */
export function LongList<Row extends object>({
  rows,
  renderRow,
  getId = getDefaultId,
  getRowType,
  header,
  footer,
  empty,
  isLoading = false,
  error,
  retry,
  loadMore,
  onRefresh,
  refreshColor = COLORS.BRAND_PRIMARY,
  topInset = 0,
  onScroll,
  reachesScreenBottom = false,
  ref,
}: LongListProps<Row>) {
  /** Rows are drawn again when these change, although they themselves have not. */
  const surroundings = JSON.stringify([useRerenderOnResize(), useRerenderOnTimeZoneChange()]);
  const list = useRef<FlashListRef<Row>>(null);
  const behindBar = useBottomInset(reachesScreenBottom);
  useImperativeHandle(ref, () => ({
    scrollToOffset: place => list.current?.scrollToOffset(place),
    scrollToTop: options => list.current?.scrollToTop(options),
  }));

  const [rowsInSight] = useState(() => new VisibilityGroup());
  const noteRowsInSight = useCallback(
    ({viewableItems}: {viewableItems: {index: number | null}[]}) =>
      rowsInSight.setVisibleItems(viewableItems.flatMap(({index}) => index ?? [])),
    [rowsInSight],
  );
  const roomAtEnd = useMaintainScrollPosition({list, rows, getId, visibleRows: rowsInSight, topInset});

  const drawRow = useCallback(
    ({item}: {item: Row}) => (
      <RowIdContext value={getId(item)}>
        <RowErrorBoundary row={item}>
          <AtIndex>{index => renderRow(item, index)}</AtIndex>
        </RowErrorBoundary>
      </RowIdContext>
    ),
    [renderRow, getId],
  );

  const pull = async () => {
    const outcome = await onRefresh?.();
    if (outcome?.error) showFailure(outcome.error);
  };

  const waiting = isLoading && (
    <View style={rows.length ? styles.nextPage : styles.firstPage}>
      <LoadingSpinner loading size={rows.length ? 'small' : 'large'} />
    </View>
  );
  const missing = waiting || (error && <LoadFailure error={error} retry={retry} />);

  return (
    <InScrollViewContext value>
      <Rows value={rowsInSight}>
        <AnimatedList
          ref={list}
          role="list"
          data={rows}
          renderItem={drawRow}
          extraData={surroundings}
          overrideProps={firstDrawing}
          keyExtractor={(row: Row, index: number) => String(getId(row) ?? index)}
          getItemType={getRowType}
          CellRendererComponent={Cell}
          renderScrollComponent={drawScroller}
          ListHeaderComponent={asItem(header)}
          ListEmptyComponent={missing ? asItem(missing, styles.middle) : asItem(empty, styles.rest)}
          ListFooterComponent={
            <>
              {rows.length > 0 && asItem(missing)}
              {asItem(footer)}
            </>
          }
          style={{marginBottom: -behindBar}}
          contentContainerStyle={[
            styles.content,
            {paddingTop: topInset, paddingBottom: behindBar + roomAtEnd},
          ]}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          onEndReached={loadMore}
          onScroll={onScroll}
          onViewableItemsChanged={noteRowsInSight}
          viewabilityConfig={anyOfARow}
          refreshControl={
            onRefresh && (
              <RefreshControl onRefresh={pull} tintColor={refreshColor} progressViewOffset={topInset} />
            )
          }
        />
      </Rows>
    </InScrollViewContext>
  );
}
