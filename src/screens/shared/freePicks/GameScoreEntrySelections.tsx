import {View} from 'react-native';
import Svg, {Path} from 'react-native-svg';

import {RowErrorBoundary, TeamJerseyAndName, Text} from '@/components';
import {EntryViewTypes} from '@/constants/presentation';
import {t, tSSR} from '@/i18n';
import type {GameScorePick} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import {sortGameTeams} from '@/utils';

import {styles} from './gameScoreSelections.styles';

type ViewProps = {view?: EntryViewTypes};

/** Shows the predicted and actual score of each game in an entry. */
export const GameScoreEntrySelections = ({
  selections,
  view = EntryViewTypes.SELF,
}: ViewProps & {selections: GameScorePick[]}) => (
  <View style={styles.list}>
    {selections.map(selection => (
      <RowErrorBoundary key={selection.questionId} row={selection}>
        <GameScoreSelection pick={selection} view={view} />
      </RowErrorBoundary>
    ))}
  </View>
);

function GameScoreSelection({pick, view}: ViewProps & {pick: GameScorePick}) {
  const isOwnEntry = view === EntryViewTypes.SELF;
  const teams = sortGameTeams(pick.game);
  const [firstTeam, secondTeam] = teams;
  const formatScores = (scores: {[teamId: string]: number} = {}) =>
    teams.map(({_id}) => scores[_id]).join(' - ');

  const getResultText = () => {
    const hasStarted = Boolean(pick.game.scoreboard?.status);
    if (!hasStarted) return t('entries.pickEm.scheduled', {date: pick.game.scheduled});
    return isOwnEntry ? formatScores(pick.scoreboard) : tSSR(pick.scoring);
  };

  return (
    <View style={styles.card}>
      {isOwnEntry && tSSR(pick.clock) && <CornerClock text={tSSR(pick.clock)} />}
      <View style={styles.side}>
        <TeamJerseyAndName team={firstTeam} imageStyle={styles.jersey} textStyle={styles.teamName} />
      </View>
      <View style={styles.middle}>
        <Text style={[styles.prediction, !isOwnEntry && styles.secondaryText]}>
          {formatScores(pick.selection)}
        </Text>
        {isOwnEntry && <Text style={styles.caption}>{t('entries.pickEm.myPicks')}</Text>}
        <View style={styles.result}>
          {pick.indicator === 'canceled' ? (
            <Text style={styles.canceled}>{t('entries.pickEm.canceledQuestion')}</Text>
          ) : (
            <Text style={[styles.resultText, !isOwnEntry && styles.secondaryText]}>{getResultText()}</Text>
          )}
        </View>
      </View>
      <View style={styles.side}>
        <TeamJerseyAndName team={secondTeam} imageStyle={styles.jersey} textStyle={styles.teamName} />
      </View>
    </View>
  );
}

/** Game clock in the folded corner of the card. */
const CornerClock = ({text}: {text: string}) => (
  <View style={styles.corner}>
    <Svg width={scaledWidth(42)} height={scaledWidth(41)} viewBox="0 0 42 41">
      <Path d="M0 0h42v41z" fill={COLORS.BRAND_PRIMARY} />
    </Svg>
    <Text style={styles.clock}>{text}</Text>
  </View>
);
