/*
 * Renders the payout table of the wheel guide from rows of translatable texts. `Table` draws the
 * header and the striped rows, and both go through `Row`, so their columns get the same widths.
 */
import {View} from 'react-native';

import {TextWrapper} from '@/components';
import type {WheelsData} from '@/services/records';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

/**
 * Shared by the header and the body rows, so that their cells start and end at the same horizontal
 * positions.
 */
const row = {flexDirection: 'row', maxHeight: scaledWidth(38), paddingHorizontal: scaledWidth(16)} as const;

const {styles} = createThemedStyles({
  base: {
    table: {width: '100%', borderRadius: scaledWidth(3), overflow: 'hidden'},
    header: {...row, paddingVertical: scaledWidth(8), backgroundColor: COLORS.BASE_BORDER},
    row: {...row, alignItems: 'center', paddingVertical: scaledWidth(8)},
    evenRow: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    oddRow: {backgroundColor: COLORS.BASE_SURFACE},
    cell: {flex: 1},
    lastCell: {flex: 1.7},
    headerText: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    text: {...Typography.BODY, fontSize: scaledWidth(15), color: COLORS.PRIMARY_TEXT},
    alignedRight: {textAlign: 'right'},
  },
  editions: {sports_tessel: {evenRow: {backgroundColor: COLORS.BASE_BACKGROUND}}},
});

type PayoutTable = Required<NonNullable<WheelsData['payoutTable']>>;

/**
 * Returns the cells without a container, so the parent view must lay them out in a row. A cell
 * without a text key still renders an empty view, which keeps the later columns in place.
 */
const Row = ({cells, isHeader = false}: {cells: PayoutTable['rows'][number]; isHeader?: boolean}) =>
  cells.map((text, index) => {
    // The last column is wider and aligned right. With three cells it takes 1.7 / 3.7, or about
    // 46% of the width.
    const isLast = index === cells.length - 1;
    return (
      <View key={index} style={isLast ? styles.lastCell : styles.cell}>
        {text?.i18nKey && (
          <TextWrapper
            {...text}
            style={[isHeader ? styles.headerText : styles.text, isLast && styles.alignedRight]}
          />
        )}
      </View>
    );
  });

/** Shows the probability of each payout. The labels come from the server. */
export const Table = ({header = [], rows = []}: Partial<PayoutTable>) => (
  <View style={styles.table}>
    <View style={styles.header}>
      <Row cells={header} isHeader />
    </View>
    {rows.map((cells, index) => (
      <View key={index} style={[styles.row, index % 2 ? styles.oddRow : styles.evenRow]}>
        <Row cells={cells} />
      </View>
    ))}
  </View>
);
