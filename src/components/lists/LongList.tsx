import {FlashList, type FlashListProps, type FlashListRef} from '@shopify/flash-list';
import {
  useCallback,
  useImperativeHandle,
  useRef,
  useState,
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
import {useIsVisible, VisibilityGroup} from '@/platform/visibility';
import {RefreshControl} from '@/platform/refreshControl';
import {useRerenderOnTimeZoneChange} from '@/platform/timeZone';
import {InScrollViewContext} from '@/platform/touchable/InScrollViewContext';
import {COLORS} from '@/theme';
import type {OperationError} from '@/utils/errors';
import {isIOS} from '@/utils/platform';

import {getDefaultId} from './getDefaultId';
import {ListCell, VisibleRowsContext, WithRowIndex} from './ListCell';
import {styles} from './lists.styles';
import {LoadFailure} from './LoadFailure';
import {RowErrorBoundary} from './RowErrorBoundary';
import {RowIdContext} from './RowIdContext';
import {useMaintainScrollPosition} from './useMaintainScrollPosition';

export type LongListProps<Row extends object> = {
  rows: Row[];
  /** Must be memoized, because a new function re-renders all visible rows. */
  renderRow: (row: Row, index: number) => ReactElement | null;
  /** Returns a unique ID. Defaults to the row's `_id`. */
  getId?: (row: Row) => unknown;
  /** Return the same type for rows with the same layout so that the list can recycle their views. */
  getRowType?: (row: Row) => string;

  header?: ReactElement;
  footer?: ReactElement;
  /** Shown if there are no rows after loading. */
  empty?: ReactElement;

  isLoading?: boolean;
  /** Shown below the loaded rows. */
  error?: OperationError | null;
  /** Called when the player taps the button below `error`. */
  retry?: () => void;
  /** Called when the player scrolls near the end. */
  loadMore?: () => void;

  /** Enables pull-to-refresh. Shows a banner if the result contains an `error`. */
  onRefresh?: () => Promise<{error?: OperationError | null} | void>;
  refreshColor?: string;

  /** Height of an element that covers the top of the list until the player scrolls. */
  topInset?: number;
  onScroll?: ScrollHandlerProcessed | FlashListProps<Row>['onScroll'];
  /** Lets the rows scroll behind the gesture bar. Set this if nothing is below the list. */
  reachesScreenBottom?: boolean;
  ref?: Ref<LongListRef>;
};

export type LongListRef = Pick<FlashListRef<object>, 'scrollToOffset' | 'scrollToTop'>;

/** Renders all visible rows in one batch, because FlashList measures the rows again after each batch. */
const flashListOverrides = {initialDrawBatchSize: 10};

/** Rows count as visible as soon as any part of them is visible. */
const viewabilityConfig = {itemVisiblePercentThreshold: 0, minimumViewTime: 0};

/** Supports Reanimated scroll handlers in `onScroll`. */
const AnimatedFlashList = Animated.createAnimatedComponent(FlashList<any>);

/**
 * On iOS, a tap on the status bar scrolls to the top only if exactly one scroll view has `scrollsToTop`, so hidden
 * lists must not set it.
 */
const IosScrollView = (props: ScrollViewProps) => <ScrollView {...props} scrollsToTop={useIsVisible()} />;
const renderScrollView = isIOS() ? (props: ScrollViewProps) => <IosScrollView {...props} /> : undefined;

/** Wraps the header, footer, and messages, because a view with the role `list` may only contain list items. */
const renderListItem = (content: ReactNode, style?: ViewStyle) =>
  content ? (
    <View role="listitem" style={style}>
      {content}
    </View>
  ) : null;

/** Virtualized list. Pass all `rows` at once, or spread the result of `usePagedRows` for infinite scrolling. */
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
  const windowSize = useRerenderOnResize();
  const timeZoneOffset = useRerenderOnTimeZoneChange();
  const list = useRef<FlashListRef<Row>>(null);
  const bottomInset = useBottomInset(reachesScreenBottom);
  useImperativeHandle(ref, () => ({
    scrollToOffset: params => list.current?.scrollToOffset(params),
    scrollToTop: params => list.current?.scrollToTop(params),
  }));

  const [visibleRows] = useState(() => new VisibilityGroup());
  const updateVisibleRows = useCallback(
    ({viewableItems}: {viewableItems: {index: number | null}[]}) =>
      visibleRows.setVisibleItems(viewableItems.flatMap(({index}) => index ?? [])),
    [visibleRows],
  );
  const extraBottomPadding = useMaintainScrollPosition({list, rows, getId, visibleRows, topInset});

  const renderItem = useCallback(
    ({item}: {item: Row}) => (
      <RowIdContext value={getId(item)}>
        <RowErrorBoundary row={item}>
          <WithRowIndex>{index => renderRow(item, index)}</WithRowIndex>
        </RowErrorBoundary>
      </RowIdContext>
    ),
    [renderRow, getId],
  );

  const refresh = async () => {
    const result = await onRefresh?.();
    if (result?.error) showFailure(result.error);
  };

  const hasRows = rows.length > 0;
  const spinner = isLoading && (
    <View style={hasRows ? styles.nextPage : styles.firstPage}>
      <LoadingSpinner loading size={hasRows ? 'small' : 'large'} />
    </View>
  );
  const spinnerOrError = spinner || (error && <LoadFailure error={error} retry={retry} />);

  return (
    <InScrollViewContext value>
      <VisibleRowsContext value={visibleRows}>
        <AnimatedFlashList
          ref={list}
          role="list"
          data={rows}
          renderItem={renderItem}
          // Re-renders all visible rows when the window size or the time zone changes.
          extraData={JSON.stringify([windowSize, timeZoneOffset])}
          overrideProps={flashListOverrides}
          keyExtractor={(row: Row, index: number) => String(getId(row) ?? index)}
          getItemType={getRowType}
          CellRendererComponent={ListCell}
          renderScrollComponent={renderScrollView}
          ListHeaderComponent={renderListItem(header)}
          ListEmptyComponent={
            spinnerOrError
              ? renderListItem(spinnerOrError, styles.centeredFill)
              : renderListItem(empty, styles.fill)
          }
          ListFooterComponent={
            <>
              {hasRows && renderListItem(spinnerOrError)}
              {renderListItem(footer)}
            </>
          }
          style={{marginBottom: -bottomInset}}
          contentContainerStyle={[
            styles.content,
            {paddingTop: topInset, paddingBottom: bottomInset + extraBottomPadding},
          ]}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          onEndReached={loadMore}
          onScroll={onScroll}
          onViewableItemsChanged={updateVisibleRows}
          viewabilityConfig={viewabilityConfig}
          refreshControl={
            onRefresh && (
              <RefreshControl onRefresh={refresh} tintColor={refreshColor} progressViewOffset={topInset} />
            )
          }
        />
      </VisibleRowsContext>
    </InScrollViewContext>
  );
}
