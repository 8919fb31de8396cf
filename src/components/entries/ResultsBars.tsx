import {View} from 'react-native';

import {PlayerImage} from '@/components/players/PlayerImage';
import {Text} from '@/components/Text';
import {Canceled, Correct, Incorrect, Tied} from '@/icons/results';
import {t, tSSR} from '@/i18n';
import type {ContestEntry, ContestEntrySelection, SelectionElement} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import {getPickedElement} from '@/utils/entries';

import {styles} from './entries.styles';
import {Indicator} from './Indicator';

type EntryResult = ContestEntry['indicator'];

type Standing = Pick<ContestEntry['header'], 'standing' | 'score'> & {
  indicator: EntryResult;
  backgroundColor?: string;
};

/** How a free entry stands. */
export const PickEmResultsBar = ({standing, score, ...pill}: Standing) => (
  <>
    <View style={styles.divider} />
    <View style={styles.results}>
      <View style={styles.standing}>
        {standing && <Text style={styles.standingText}>{tSSR(standing)}</Text>}
        {standing && score && (
          <Text style={[styles.standingText, styles.spacer]}>{t('entries.header.spacer')}</Text>
        )}
        {score && <Text style={styles.standingText}>{tSSR(score)}</Text>}
      </View>
      <Indicator {...pill} />
    </View>
  </>
);

/** A pick without its player keeps its place and its mark. */
export type ShownPick = Partial<Pick<SelectionElement, 'player' | 'team'>> &
  Pick<ContestEntrySelection, 'indicator'>;

/** The players whose pictures stand for the picks; of a matchup it is the picked one. */
export function toShownPicks(selections: ContestEntrySelection[] = []): ShownPick[] {
  return selections.flatMap(selection => {
    const element = getPickedElement(selection);
    return element ? [{indicator: selection.indicator, player: element.player, team: element.team}] : [];
  });
}

function markOf(pick: EntryResult, entry: EntryResult) {
  switch (pick) {
    case 'win':
      return <Correct width={scaledWidth(20)} color={COLORS.SUCCESS} />;
    case 'lose': {
      const color = entry === 'redemptionWin' ? COLORS.REDEMPTION_WIN : COLORS.SECONDARY_TEXT;
      return <Incorrect width={scaledWidth(18.33)} color={color} />;
    }
    case 'tied':
      return <Tied width={scaledWidth(16)} color={COLORS.SECONDARY_TEXT} />;
    case 'rescueWin':
      return <Canceled width={scaledWidth(18)} color={COLORS.RESCUE} />;
    case 'canceled':
      return <Canceled width={scaledWidth(18)} color={COLORS.SECONDARY_TEXT} />;
    default:
      return null;
  }
}

function PickImage({pick: {indicator, player, team}, entry}: {pick: ShownPick; entry: EntryResult}) {
  const mark = markOf(indicator, entry);
  return (
    <View style={styles.pick}>
      <View style={mark && styles.markedPick}>
        <PlayerImage
          width={scaledWidth(22)}
          aspectRatio={1}
          forEntryTile
          image={player?.image}
          jerseyNumber={player?.jerseyNumber}
          color={team?.color}
          accentColor={team?.accentColor}
          secondaryColor={team?.secondaryColor}
          league={team?.league}
          fallbackTintColor={COLORS.SECONDARY_TEXT}
        />
      </View>
      {mark && <View style={styles.mark}>{mark}</View>}
    </View>
  );
}

/** The picks of a paid entry, each with what has become of it. */
export const EvergreenResultsBar = ({
  selections,
  indicator,
}: {
  selections: ShownPick[];
  indicator: EntryResult;
}) => (
  <>
    <View style={styles.divider} />
    <View style={styles.results}>
      <View style={styles.picks}>
        {selections.map((pick, index) => (
          <PickImage key={index} pick={pick} entry={indicator} />
        ))}
      </View>
      <Indicator indicator={indicator} />
    </View>
  </>
);
