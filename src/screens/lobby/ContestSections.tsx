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

const SectionBar = ({title, type}: LobbySection) => (
  <View style={styles.sectionBar}>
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

function rowsOf(section: LobbySection, index: number): Row[] {
  const id = `section:${index}`;
  const {type, contests = []} = section;
  const rows: Row[] =
    type === LobbySectionTypes.freeToPlay
      ? [{id: `${id}:tiles`, kind: 'tiles', contests}]
      : contests.map(contest => ({
          id: `${id}:${contest._id}:${contest.renderType}`,
          kind: 'contest',
          contest,
        }));
  return [{id, kind: 'title', section}, ...rows];
}

const idOf = ({id}: Row) => id;
const kindOf = ({kind}: Row) => kind;

/** Contests under titles; free ones lie side by side. */
export function ContestSections({goToContest, ...list}: LobbyListProps & {goToContest: GoToContest}) {
  const sections = useReduxSelector(selectLobbyContestSections);
  const rows = useMemo(() => sections.flatMap(rowsOf), [sections]);
  const drawRow = useCallback(
    (row: Row) => {
      switch (row.kind) {
        case 'title':
          return <SectionBar {...row.section} />;
        case 'tiles':
          return <HorizontalContests contests={row.contests} goToContest={goToContest} />;
        case 'contest':
          return <ContestRow contest={row.contest} goToContest={goToContest} />;
      }
    },
    [goToContest],
  );
  return <LongList {...list} rows={rows} getId={idOf} getRowType={kindOf} renderRow={drawRow} />;
}
