import {useCallback, useMemo} from 'react';
import {View} from 'react-native';

import {LongList, Text} from '@/components';
import {LobbySectionTypes} from '@/constants/schema';
import {t, tSSR} from '@/i18n';
import {ZarnDazuzarLogoSVG} from '@/icons/logos/ZarnMarks';
import type {LobbyContest, LobbySection} from '@/services/records';
import {selectLobbyContestSections, useReduxSelector} from '@/store';
import {scaledWidth} from '@/theme';

import {ContestRow, type LobbyListProps} from './ContestGrid';
import {HorizontalContests} from './HorizontalContests';
import {styles} from './lobby.styles';
import type {GoToContest} from './useGoToContest';

const SectionHeader = ({title, type}: LobbySection) => (
  <View style={styles.sectionHeader}>
    <Text accessibilityRole="header" style={styles.sectionTitle}>
      {tSSR(title)}
    </Text>
    {type === LobbySectionTypes.dfs && (
      <View style={styles.poweredBy}>
        <Text style={styles.poweredByText}>{t('lobby.poweredBy')}</Text>
        <ZarnDazuzarLogoSVG width={scaledWidth(110)} logoFill="#65C0EC" />
      </View>
    )}
  </View>
);

type Row = {id: string} & (
  | {kind: 'title'; section: LobbySection}
  | {kind: 'tiles'; contests: LobbyContest[]}
  | {kind: 'contest'; contest: LobbyContest}
);

function getSectionRows(section: LobbySection, sectionIndex: number): Row[] {
  const sectionId = `section:${sectionIndex}`;
  const {type, contests = []} = section;
  const titleRow: Row = {id: sectionId, kind: 'title', section};
  if (type === LobbySectionTypes.freeToPlay) {
    return [titleRow, {id: `${sectionId}:tiles`, kind: 'tiles', contests}];
  }
  const contestRows = contests.map<Row>(contest => ({
    id: `${sectionId}:${contest._id}:${contest.renderType}`,
    kind: 'contest',
    contest,
  }));
  return [titleRow, ...contestRows];
}

const getRowId = ({id}: Row) => id;
const getRowKind = ({kind}: Row) => kind;

/** Lists contests in titled sections. Free contests appear as tiles in a horizontal row. */
export function ContestSections({goToContest, ...list}: LobbyListProps & {goToContest: GoToContest}) {
  const sections = useReduxSelector(selectLobbyContestSections);
  const rows = useMemo(() => sections.flatMap(getSectionRows), [sections]);
  const renderRow = useCallback(
    (row: Row) => {
      switch (row.kind) {
        case 'title':
          return <SectionHeader {...row.section} />;
        case 'tiles':
          return <HorizontalContests contests={row.contests} goToContest={goToContest} />;
        case 'contest':
          return <ContestRow contest={row.contest} goToContest={goToContest} />;
      }
    },
    [goToContest],
  );
  return <LongList {...list} rows={rows} getId={getRowId} getRowType={getRowKind} renderRow={renderRow} />;
}
