import {View} from 'react-native';
import Svg, {Path} from 'react-native-svg';

import {RowErrorBoundary, TeamJerseyAndName, Text} from '@/components';
import {EntryViewTypes} from '@/constants/presentation';
import {t, tSSR} from '@/i18n';
import type {GameScorePick} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import {sortGameTeams} from '@/utils';

import {styles} from './gameScoreSelections.styles';

type Viewed = {view?: EntryViewTypes};

/** The scores that an entry predicts, and the real ones. */
export const GameScoreEntrySelections = ({
  selections,
  view = EntryViewTypes.SELF,
}: Viewed & {selections: GameScorePick[]}) => (
  <View style={styles.list}>
    {selections.map(selection => (
      <RowErrorBoundary key={selection.questionId} row={selection}>
        <GameScoreSelection selection={selection} view={view} />
      </RowErrorBoundary>
    ))}
  </View>
);

function GameScoreSelection({selection: pick, view}: Viewed & {selection: GameScorePick}) {
  const isOwn = view === EntryViewTypes.SELF;
  const teams = sortGameTeams(pick.game);
  const [first, second] = teams;
  const scoreOf = (scores: {[teamId: string]: number} = {}) => teams.map(({_id}) => scores[_id]).join(' - ');

  return (
    <View style={styles.card}>
      {isOwn && tSSR(pick.clock) && <CornerClock text={tSSR(pick.clock)} />}
      <View style={styles.side}>
        <TeamJerseyAndName team={first} imageStyle={styles.jersey} textStyle={styles.teamName} />
      </View>
      <View style={styles.middle}>
        <Text style={[styles.prediction, !isOwn && styles.quiet]}>{scoreOf(pick.selection)}</Text>
        {isOwn && <Text style={styles.caption}>{t('entries.pickEm.myPicks')}</Text>}
        <View style={styles.result}>
          {pick.indicator === 'canceled' ? (
            <Text style={styles.canceled}>{t('entries.pickEm.canceledQuestion')}</Text>
          ) : (
            <Text style={[styles.resultText, !isOwn && styles.quiet]}>{resultOf(pick, isOwn, scoreOf)}</Text>
          )}
        </View>
      </View>
      <View style={styles.side}>
        <TeamJerseyAndName team={second} imageStyle={styles.jersey} textStyle={styles.teamName} />
      </View>
    </View>
  );
}

/** Before the game it is its date. */
function resultOf(
  {game, scoreboard, scoring}: GameScorePick,
  isOwn: boolean,
  scoreOf: (scores?: GameScorePick['scoreboard']) => string,
) {
  if (!game.scoreboard?.status) return t('entries.pickEm.scheduled', {date: game.scheduled});
  return isOwn ? scoreOf(scoreboard) : tSSR(scoring);
}

/** Stands on a corner of the card that is folded down. */
const CornerClock = ({text}: {text: string}) => (
  <View style={styles.corner}>
    <Svg width={scaledWidth(42)} height={scaledWidth(41)} viewBox="0 0 42 41">
      <Path d="M0 0h42v41z" fill={COLORS.BRAND_PRIMARY} />
    </Svg>
    <Text style={styles.clock}>{text}</Text>
  </View>
);
