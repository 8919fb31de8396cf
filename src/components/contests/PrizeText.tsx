import {View} from 'react-native';

import {Text} from '@/components/Text';
import {PrizeTypes} from '@/constants/schema';
import {t} from '@/i18n';
import type {LobbyContest} from '@/services/records';

import {styles} from './tiles.styles';

type Props = {prize: NonNullable<LobbyContest['prize']>; isHero?: boolean};

/** What can be won: the jackpot first, then what is paid in any case. */
export function PrizeText({prize: prizes, isHero = false}: Props) {
  const amountOf = (kind: PrizeTypes) => prizes.find(({type}) => type === kind)?.prize;
  const jackpot = amountOf(PrizeTypes.jackpot);
  const guaranteed = amountOf(PrizeTypes.tournament);
  const value = jackpot ?? guaranteed;
  if (value === undefined) return null;

  const hasBoth = jackpot !== undefined && guaranteed !== undefined;
  const heroPlace = hasBoth ? styles.heroPrizeOfTwo : styles.heroPrize;
  return (
    <View style={[styles.prize, isHero && heroPlace]}>
      <Text style={styles.amount}>{t('lobby.contestTile.prizeValue', {value})}</Text>
      <Text style={styles.prizeKind}>
        {t(
          jackpot === undefined
            ? 'lobby.contestTile.tournamentSubtitle'
            : 'lobby.contestTile.jackpotSubtitle',
        )}
      </Text>
      {hasBoth && (
        <Text style={styles.prizeKind}>
          {t('lobby.contestTile.secondaryGuaranteedPrize', {value: guaranteed})}
        </Text>
      )}
    </View>
  );
}
