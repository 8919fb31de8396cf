import {PlayerImage, Text, TextWrapper} from '@/components';
import {tSSR} from '@/i18n';
import type {SelectionElement} from '@/services/records';

import {styles} from './selections.styles';

type ImageProps = {element: SelectionElement; width: number; aspectRatio: number};

export const PickPlayerImage = ({element: {player, team}, ...size}: ImageProps) => (
  <PlayerImage
    {...size}
    image={player?.image}
    jerseyNumber={player?.jerseyNumber}
    color={team?.color}
    abbreviation={team?.abbreviation}
    league={team?.league}
    accentColor={team?.accentColor}
    secondaryColor={team?.secondaryColor}
  />
);

/** Shows the player's name and, in some matchups, a handicap such as "(+2.5)". */
export const PlayerName = ({
  player: {name, adjustment} = {},
}: {
  player?: Partial<SelectionElement['player']>;
}) => (
  <Text numberOfLines={1} style={styles.name}>
    {tSSR(name)}
    {adjustment && ' '}
    {adjustment && <TextWrapper {...adjustment} interceptTouch alternateStyle={styles.adjustment} />}
  </Text>
);
