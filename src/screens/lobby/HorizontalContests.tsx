/*
 * Maps each lobby contest to one tile and passes taps to `goToContest` with only the four fields
 * that it gets here. Entry count, lock time and prize go to pick'em tiles alone, since spreading
 * `false` adds no props. The key joins id and render type, so one id can appear under two render
 * types without a clash.
 */
import {View} from 'react-native';

import {HorizontalContestTile, SwipeablePages} from '@/components';
import {ContestTypes} from '@/constants/schema';
import type {LobbyContest} from '@/services/records';
import {scaledWidth, wp} from '@/theme';

import {styles} from './lobby.styles';
import type {GoToContest} from './useGoToContest';

type Props = {contests: LobbyContest[]; goToContest: GoToContest};

/** Horizontal carousel of contest tiles. Part of the next tile is visible. */
export const HorizontalContests = ({contests, goToContest}: Props) => (
  <SwipeablePages pageWidth={wp(85)} height={scaledWidth(150)} style={styles.tiles}>
    {contests.map(({_id, type, renderType, title, subtitle, lobby, entriesCount, scheduled, prize}) => (
      <View key={`${_id}:${renderType}`} style={styles.tile}>
        <HorizontalContestTile
          contestId={_id}
          type={type}
          image={lobby?.image}
          subtitle={subtitle}
          {...(type === ContestTypes.pickEm && {entriesCount, lockTime: scheduled, prize})}
          onPress={() => goToContest({_id, type, title, renderType})}
        />
      </View>
    ))}
  </SwipeablePages>
);
