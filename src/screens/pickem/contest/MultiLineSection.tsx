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
  /** A new value sends the list back to its top. */
  scrollKey: string;
  /** By the bar of leagues. */
  topInset: number;
  page: number;
  /** Runs in the animation layer. */
  handleListScroll: (page: number, event: ScrollEvent) => void;
  onRefresh: () => Promise<void>;
};

const noGroups: never[] = [];
/** Promotions are framed, so that nothing of the one could be drawn anew as the other. */
const kindOf = ({type, section}: SectionRow) => (section.promoData?.isPromo ? `${type} on offer` : type);
const idOf = ({id}: SectionRow) => id;

const isForOperators = Product.select({default: false, global: true});

/** The questions of one league, which the player narrows down to games or searches. */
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
  const narrowing = useQuestionFilters(gameFilters, {oneGame: isForOperators});
  const {searchTerm, selectedFilters} = narrowing;

  const list = useRef<LongListRef>(null);
  const handleScroll = useAnimatedScrollHandler(event => handleListScroll(page, event));
  useEffect(() => {
    if (scrollKey) list.current?.scrollToOffset({offset: 0, animated: true});
  }, [scrollKey]);

  const rows = useMemo(
    () => createSectionRows(qG, {selectedFilters, searchTerm}),
    [qG, selectedFilters, searchTerm],
  );
  const hasPicks = useReduxSelector(
    state => Object.keys(selectPickEmSelections({contestId, contestRenderType})(state) ?? {}).length > 0,
  );

  const renderRow = useCallback(
    (row: SectionRow) =>
      row.type === 'sectionHeader' ? (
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
      ) : (
        <View style={styles.cell}>
          <MultiLineQuestion
            section={row.section}
            question={row.question}
            isLastItem={row.isLastItem}
            promoSection={row.section.promoData?.isPromo ?? false}
            contestId={contestId}
            contestRenderType={contestRenderType}
            status={questionStatus}
            // A search has found whom it was for, and the bar comes where its keyboard is.
            onSelection={Keyboard.dismiss}
          />
        </View>
      ),
    [contestId, contestRenderType, questionStatus],
  );

  return (
    <LongList
      ref={list}
      reachesScreenBottom
      rows={rows}
      renderRow={renderRow}
      getId={idOf}
      getRowType={kindOf}
      onScroll={handleScroll}
      onRefresh={isForOperators ? onRefresh : undefined}
      topInset={topInset}
      header={
        <>
          <ListHeaderComponent
            gameFilters={gameFilters}
            league={league}
            periodClassifier={periodClassifier}
            {...narrowing}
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
      footer={<View style={hasPicks ? styles.roomForBar : styles.end} />}
    />
  );
});
