/*
 * Renders the questions of one league as a flat list. The groups in `qG` go through the selected
 * game filters and the search term into rows, and each row is drawn as a section header or as a
 * question. One filter hook feeds the row builder, the list header that receives all its fields,
 * and the empty state. Scroll events travel the other way, to the parent's worklet. The constant
 * `isForOperators` decides between the player's and the admin's section headers, and whether the
 * list can be refreshed.
 */
import {memo, useCallback, useEffect, useMemo, useRef} from 'react';
import {Keyboard, View} from 'react-native';
import {useAnimatedScrollHandler, type ScrollEvent} from 'react-native-reanimated';

import {LongList, SearchEmpty, type LongListRef} from '@/components';
import {Product} from '@/constants/edition';
import {ContestRenderTypes, type QuestionStatus} from '@/constants/schema';
import {useRerenderOnResize} from '@/platform/dimensions';
import {useQuestionFilters} from '@/screens/shared/questionFilters';
import type {ContestAdvertisement, MultiLineSectionType} from '@/services/records';
import {selectPickEmSelections, useReduxSelector} from '@/store';

import {MultiLineQuestion} from '../lines/MultiLineQuestion';
import {OverUnderSectionHeader} from '../lines/OverUnderSectionHeader';
import {AdminSectionHeader} from '../admin/AdminSectionHeader';
import {MultiLineGroupManagement} from '../admin/MultiLineGroupManagement';
import {ListHeaderComponent} from './ListHeaderComponent';
import {styles} from './MultiLineContest.styles';
import {createSectionRows, type SectionRow} from './createSectionRows';

type Props = Pick<MultiLineSectionType, 'gameFilters' | 'league' | 'periodClassifier' | 'qG'> & {
  contestId: string;
  contestRenderType: ContestRenderTypes;
  questionStatus: QuestionStatus;
  contestAdvertisement?: ContestAdvertisement;
  /** When this changes, the list scrolls to the top. */
  scrollKey: string;
  /** Height of the league tab bar, which overlays the top of the list. */
  topInset: number;
  /**
   * Goes back unchanged as the first argument of `handleListScroll`, so one worklet can serve
   * several pages.
   */
  page: number;
  /** Worklet that shows or hides the league tab bar while the list scrolls. */
  handleListScroll: (page: number, event: ScrollEvent) => void;
  /**
   * Reaches the list only when `isForOperators` is true; otherwise the list gets undefined.
   */
  onRefresh: () => Promise<void>;
};

/**
 * The default for a missing `qG` is one shared array. A literal `[]` in the parameters would be a
 * new object on every render, and the memo of `rows`, which compares `qG` by identity, would then
 * never hold.
 */
const noGroups: never[] = [];
/** Promotions have their own row types, because the list can't recycle their framed rows for other questions. */
const getRowType = ({type, section}: SectionRow) => (section.promoData?.isPromo ? `${type} promo` : type);
const getRowId = ({id}: SectionRow) => id;

/**
 * Evaluated once when the module loads, so the callbacks below can use it without listing it as a
 * dependency.
 */
const isForOperators = Product.select({default: false, global: true});

/** List of a league's questions, with game filters and a search bar. */
export const MultiLineSection = memo(function MultiLineSection({
  qG = noGroups,
  gameFilters,
  league,
  periodClassifier,
  contestId,
  contestRenderType,
  questionStatus,
  contestAdvertisement,
  scrollKey,
  topInset,
  page,
  handleListScroll,
  onRefresh,
}: Props) {
  useRerenderOnResize();
  // The result is kept whole because the list header gets all its fields as props. Only the two
  // fields read on the next line affect the rows.
  const filters = useQuestionFilters(gameFilters, {oneGame: isForOperators});
  const {searchTerm, selectedFilters} = filters;

  const list = useRef<LongListRef>(null);
  const handleScroll = useAnimatedScrollHandler(event => handleListScroll(page, event));
  // The value of the key doesn't matter, only that it changes. The effect also runs after
  // mounting, when the list is normally at the top already. An empty key skips the scroll, and the
  // optional call covers a list that isn't attached yet.
  useEffect(() => {
    if (scrollKey) list.current?.scrollToOffset({offset: 0, animated: true});
  }, [scrollKey]);

  // Dependencies are compared by identity, so a changed filter selection must arrive as a new set.
  // Mutating the existing one would leave the old rows on screen.
  const rows = useMemo(
    () => createSectionRows(qG, {selectedFilters, searchTerm}),
    [qG, selectedFilters, searchTerm],
  );
  // Reduced to a boolean inside the selector, so going from one pick to two gives the same result.
  // It changes only with the first pick or the removal of the last one. A contest without stored
  // selections counts as having none.
  const hasPicks = useReduxSelector(
    state => Object.keys(selectPickEmSelections({contestId, contestRenderType})(state) ?? {}).length > 0,
  );

  // Keeps its identity while the player types or changes filters, since neither is used here. Any
  // new prop or state read inside must be added to the dependencies, or rows will be drawn with
  // old values.
  const renderRow = useCallback(
    (row: SectionRow) => {
      // The early return also narrows the row type: `question` and `isLastItem` are read only for
      // the rows that remain after it.
      if (row.type === 'sectionHeader') {
        return (
          <View style={styles.cell}>
            {isForOperators ? (
              <AdminSectionHeader
                section={row.section}
                hidePromoHeader
                contestId={contestId}
                status={questionStatus}
              />
            ) : (
              <OverUnderSectionHeader section={row.section} hidePromoHeader />
            )}
          </View>
        );
      }
      return (
        <View style={styles.cell}>
          <MultiLineQuestion
            section={row.section}
            question={row.question}
            isLastItem={row.isLastItem}
            promoSection={row.section.promoData?.isPromo ?? false}
            contestId={contestId}
            contestRenderType={contestRenderType}
            status={questionStatus}
            // Closes the search keyboard to reveal the bottom bar.
            onSelection={Keyboard.dismiss}
          />
        </View>
      );
    },
    [contestId, contestRenderType, questionStatus],
  );

  // Group management appears only for operators in a `multiLine` contest, so a wheels contest has
  // the filters alone in its header. The footer depends on the picks: with at least one, it
  // reserves space for the bottom bar, so the last question can be scrolled clear of it.
  return (
    <LongList
      ref={list}
      reachesScreenBottom
      rows={rows}
      renderRow={renderRow}
      getId={getRowId}
      getRowType={getRowType}
      onScroll={handleScroll}
      onRefresh={isForOperators ? onRefresh : undefined}
      topInset={topInset}
      header={
        <>
          <ListHeaderComponent
            gameFilters={gameFilters}
            league={league}
            periodClassifier={periodClassifier}
            {...filters}
            contestAdvertisement={contestAdvertisement}
          />
          {isForOperators && contestRenderType === ContestRenderTypes.multiLine && (
            <MultiLineGroupManagement
              contestId={contestId}
              gameFilters={gameFilters}
              selectedFilters={selectedFilters}
              questionStatus={questionStatus}
            />
          )}
        </>
      }
      empty={<SearchEmpty searchTerm={searchTerm} />}
      footer={<View style={hasPicks ? styles.bottomBarSpace : styles.listEnd} />}
    />
  );
});
