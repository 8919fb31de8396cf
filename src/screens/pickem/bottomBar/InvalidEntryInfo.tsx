/*
 * Fills the bottom bar while an entry has too few picks or no payout, with either a spinner or one
 * message. `getMessageKey` chooses that message from the error, the number of missing picks and
 * the prize type.
 */
import {ActivityIndicator} from 'react-native';

import {Text} from '@/components';
import {ErrorCodesEnum} from '@/constants/errorCodes';
import type {PickEmPrizeTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {COLORS} from '@/theme';
import type {OperationError} from '@/utils';

import {styles} from './bottomBar.styles';

type Props = {
  prizeType: PickEmPrizeTypes;
  /** Number of missing picks. If it's zero or less, there are enough picks, but they have no payout. */
  remainingLegs: number;
  isLoading: boolean;
  errorCode?: OperationError['errorCode'];
};

/**
 * Errors come first, so they outrank the pick count. Without an error, 1 missing pick selects
 * `makeMorePicksWithCount_one`, 3 select `makeMorePicksWithCount`, and 0 select
 * `invalidMultiplier`.
 */
function getMessageKey({prizeType, remainingLegs, errorCode}: Props) {
  if (errorCode === ErrorCodesEnum.INVALID_PICK_SELECTIONS_SEASON_LONG) return 'invalidSeasonLong';
  if (errorCode !== undefined) return 'unableToLoad';
  if (remainingLegs <= 0) return `${prizeType}.invalidMultiplier` as const;
  return `${prizeType}.makeMorePicksWithCount${remainingLegs === 1 ? '_one' : ''}` as const;
}

/** Explains why the picks can't be submitted yet. */
export function InvalidEntryInfo(props: Props) {
  const {remainingLegs, isLoading} = props;
  // Loading hides both the error and the count until the request ends.
  if (isLoading) return <ActivityIndicator accessibilityLabel="Loading" color={COLORS.WHITE} />;
  return (
    <Text style={styles.info}>
      {t(`pickSelection.multiLineBottomBar.${getMessageKey(props)}`, {
        remainingLegsTillValid: remainingLegs,
        count: remainingLegs,
      })}
    </Text>
  );
}
