/*
 * Renders the strip below an entry's summary in two variants, both of which start with a divider
 * and end with the result label. One variant shows rank and score as text, the other a wrapping
 * row of athlete images. For the image row, selections are first reduced to tile picks, and each
 * pick then gets an icon chosen from its own result and that of the whole entry.
 */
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

/**
 * Everything except `standing` and `score` is passed straight on to `Indicator`, so a prop added
 * here reaches it too.
 */
type PickEmResultsBarProps = Pick<ContestEntry['header'], 'standing' | 'score'> & {
  indicator: EntryResult;
  backgroundColor?: string;
};

/** Shows the rank and score of a free entry. */
export function PickEmResultsBar({standing, score, ...indicatorProps}: PickEmResultsBarProps) {
  // Either text may be empty. The spacer appears only between two texts, so a lone rank or score
  // has no stray separator. `Boolean` matters because React Native fails on an empty string
  // rendered directly inside a `View`.
  const standingText = tSSR(standing);
  const scoreText = tSSR(score);
  return (
    <>
      <View style={styles.divider} />
      <View style={styles.results}>
        <View style={styles.standing}>
          {Boolean(standingText) && <Text style={styles.standingText}>{standingText}</Text>}
          {Boolean(standingText && scoreText) && (
            <Text style={[styles.standingText, styles.spacer]}>{t('entries.header.spacer')}</Text>
          )}
          {Boolean(scoreText) && <Text style={styles.standingText}>{scoreText}</Text>}
        </View>
        <Indicator {...indicatorProps} />
      </View>
    </>
  );
}

/** Athlete and result of a pick on an entry tile. If `player` is missing, the tile shows a default image. */
type TilePick = Partial<Pick<SelectionElement, 'player' | 'team'>> & Pick<ContestEntrySelection, 'indicator'>;

/** Returns the athlete and result of each pick. Skips picks whose question has no athletes. */
export function getTilePicks(selections: ContestEntrySelection[] = []): TilePick[] {
  // Returning an empty array from `flatMap` drops the pick, so three selections of which one has
  // no picked element give two tile picks in the original order. Missing selections give an empty
  // list.
  return selections.flatMap(selection => {
    const element = getPickedElement(selection);
    return element ? [{indicator: selection.indicator, player: element.player, team: element.team}] : [];
  });
}

/**
 * Returns null for a result without an icon, and `PickImage` relies on that to leave the image
 * undimmed.
 */
function renderResultIcon(pickResult: EntryResult, entryResult: EntryResult) {
  switch (pickResult) {
    case 'win':
      return <Correct width={scaledWidth(20)} color={COLORS.SUCCESS} />;
    // The entry's result matters only for lost picks: in an entry with a redemption win they get
    // that win's color instead of gray.
    case 'lose': {
      const color = entryResult === 'redemptionWin' ? COLORS.REDEMPTION_WIN : COLORS.SECONDARY_TEXT;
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

type PickImageProps = {pick: TilePick; entryResult: EntryResult};

function PickImage({pick: {indicator, player, team}, entryResult}: PickImageProps) {
  // The icon is created first because its presence decides two things: whether the image is dimmed
  // and whether the overlay is rendered on top of it.
  const resultIcon = renderResultIcon(indicator, entryResult);
  return (
    <View style={styles.pick}>
      <View style={resultIcon && styles.pickWithResult}>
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
      {resultIcon && <View style={styles.resultIcon}>{resultIcon}</View>}
    </View>
  );
}

type EvergreenResultsBarProps = {selections: TilePick[]; indicator: EntryResult};

/** Shows the picks of a paid entry, each with an icon for its result. */
export const EvergreenResultsBar = ({selections, indicator}: EvergreenResultsBarProps) => (
  <>
    <View style={styles.divider} />
    <View style={styles.results}>
      <View style={styles.picks}>
        {selections.map((pick, index) => (
          <PickImage key={index} pick={pick} entryResult={indicator} />
        ))}
      </View>
      <Indicator indicator={indicator} />
    </View>
  </>
);
