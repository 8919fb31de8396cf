import {View} from 'react-native';

import {Text} from '@/components/Text';
import {PrizeTypes} from '@/constants/schema';
import {t} from '@/i18n';
import type {LobbyContest} from '@/services/records';

import {styles} from './tiles.styles';

type Props = {prize: NonNullable<LobbyContest['prize']>; isHero?: boolean};

/** Shows a contest's jackpot, its guaranteed prize, or both. */
export function PrizeText({prize: prizes, isHero = false}: Props) {
  const findPrize = (prizeType: PrizeTypes) => prizes.find(({type}) => type === prizeType)?.prize;
  const jackpot = findPrize(PrizeTypes.jackpot);
  const guaranteed = findPrize(PrizeTypes.tournament);
  const value = jackpot ?? guaranteed;
  if (value === undefined) return null;

  const hasBoth = jackpot !== undefined && guaranteed !== undefined;
  const heroStyle = hasBoth ? styles.heroPrizes : styles.heroPrize;
  return (
    <View style={[styles.prize, isHero && heroStyle]}>
      <Text style={styles.amount}>{t('lobby.contestTile.prizeValue', {value})}</Text>
      <Text style={styles.prizeDescription}>
        {t(
          jackpot === undefined
            ? 'lobby.contestTile.tournamentSubtitle'
            : 'lobby.contestTile.jackpotSubtitle',
        )}
      </Text>
      {hasBoth && (
        <Text style={styles.prizeDescription}>
          {t('lobby.contestTile.secondaryGuaranteedPrize', {value: guaranteed})}
        </Text>
      )}
    </View>
  );
}
