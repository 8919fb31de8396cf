/*
 * Prepares what the app shows about a single player: rewards, loyalty levels, and the settings for
 * deposits and withdrawals. Rewards and levels are looked up in the world for the player, while
 * the payment settings combine fixed values with the player's own cards, limits and email. The
 * rewards carry sort keys instead of being sorted here, so the response also states the direction
 * for each key.
 */
import type {PaymentAccountType} from '@/constants/schema';
import type {
  DepositConfiguration,
  LoyaltyLevel,
  Reward as RewardRecord,
  RewardsResponse,
  UserLevels,
  WithdrawalConfiguration,
} from '@/services/records';

import {contestSeeds} from '../data/contests';
import type {World} from '../world';
import {getLevelBonus, leveledGames, type Level} from '../world/levels';
import {brandsRequiringCvv, depositLimits, withdrawalLimits} from '../world/payments';
import type {Player} from '../world/players';
import type {Reward} from '../world/rewards';
import {createToken} from '../tokens';
import {createMediaImage, createText} from './common';

function serializeReward(reward: Reward, {clock}: World): RewardRecord {
  const {id, type, title, subTitle, quick, short, long, expires, prizeTypes, boost = 0} = reward;
  // The first prize type alone decides where the reward leads. A reward without prize types also
  // gets the pick'em contest here, but it has no effect, because navigation is then undefined.
  const contest = prizeTypes[0] === 'wheels' ? contestSeeds.wheels : contestSeeds.pickEm;
  // A reward that doesn't expire uses the largest safe integer as its sort key, which puts it
  // after all dated rewards in ascending order.
  return {
    _id: id,
    type,
    title,
    subTitle: createText('entries.header.subtitle', {subtitle: subTitle}),
    quickDescription: quick,
    shortDescription: short,
    longDescription: long,
    expirationDate: expires ? clock.toIsoDate(expires) : undefined,
    image: createMediaImage(`/rewards/${type}.png`),
    navigation: prizeTypes.length
      ? {details: {contestId: contest.id, renderType: contest.renderType}}
      : undefined,
    // Usable rewards come first, then those that expire soonest, then the highest boosts.
    sortPriority: [Number(prizeTypes.length > 0), expires ?? Number.MAX_SAFE_INTEGER, boost, 0],
  };
}

/**
 * Each direction applies to the sortPriority element at the same position, so the two arrays must
 * change together. For example, boosts of 50 and 20 with otherwise equal keys put 50 first,
 * because the third direction is descending.
 */
export const serializeRewards = (player: Player, world: World): RewardsResponse => ({
  rewards: world.rewards.getAvailableRewards(player).map(reward => serializeReward(reward, world)),
  sortOrder: ['desc', 'asc', 'desc', 'desc'],
});

/**
 * The bonus is that of the next level, so a player at level 3 sees what level 4 unlocks. Despite
 * its name, percentage is a fraction: 30 of 120 points give 0.25.
 */
function serializeLevel({game, level, points, pointsNeeded}: Level, priority: number): LoyaltyLevel {
  const bonus = getLevelBonus(game, level + 1);
  return {
    _id: game,
    level,
    percentage: points / pointsNeeded,
    priority,
    title: createText(`loyalty.levelTitles.${game}`, {level}),
    progressTitle: createText('loyalty.levelProgress', {currentPoints: points, pointsNeeded}),
    previewText: bonus && `Level ${level + 1} unlocks ${bonus.text}`,
  };
}

export function serializeLevels(player: Player, {levels}: World): UserLevels {
  // The first leveled game becomes the global level, so the order of leveledGames matters and the
  // list must not be empty. Priorities count down from its length: with four games, they are 4, 3,
  // 2 and 1.
  const [global, ...gameLevels] = leveledGames.map((game, i) =>
    serializeLevel(levels.getLevel(player, game), leveledGames.length - i),
  );
  return {global: global!, gameLevels, boostedXP: player.hasDoubleXP ?? false};
}

const createMethodSettings = (priority: number, isFeatured = false) => ({
  isEnabled: true,
  isFeatured,
  priority,
});

/**
 * The underscore in the amounts sets off the last two digits, so 100_00 is the number 10000.
 * Priorities are unique across all providers, not just within one, and the debit card is the one
 * featured method.
 */
export const createDepositConfiguration = ({id, cards, limits}: Player): DepositConfiguration => ({
  depositConfig: {
    userWalletCardsLimit: 5,
    defaultDepositAmounts: [100_00, 25_00, 50_00, 250_00, 500_00],
    depositLimit: depositLimits,
    depositMethods: {
      MONEYLINE: {ach: createMethodSettings(2), venmo: createMethodSettings(3)},
      PAYSAFE: {credit_card: createMethodSettings(4), debit_card: createMethodSettings(5, true)},
      PAYPAL: {paypal: createMethodSettings(1)},
    },
  },
  walletCards: cards,
  userDepositRestrictions: {limit: limits.monthlyDeposit},
  paysafeConfig: {
    paysafeToken: createToken({merchant: 'sandbox', userId: id}),
    paysafeEnv: 'TEST',
    acceptedCards: ['VI', 'MC', 'AM', 'DI'],
    acceptedDebitCards: ['VD', 'MD', 'VI', 'MC'],
    additionalCVVInputRequired: brandsRequiringCvv,
  },
});

/**
 * The satisfies clause makes the compiler check the provider keys against PaymentAccountType while
 * keeping the precise types of the values. Accounts are derived from the player: cards of type VD,
 * and one email account or an empty list if there is no email.
 */
export const createWithdrawalConfiguration = ({email, cards}: Player): WithdrawalConfiguration => ({
  limits: withdrawalLimits,
  withdrawalMethods: {
    MONEYLINE: {
      ach: {isEnabled: true, priority: 3, timeframe: '1 to 3 business days'},
      venmo: {isEnabled: true, priority: 4, isFastest: true, timeframe: 'Within minutes'},
    },
    PAYPAL: {paypal: {isEnabled: true, priority: 2, timeframe: 'Within 24 hours'}},
    INTERCHECKS: {
      ach: {isEnabled: true, priority: 1, requiresVerification: true, timeframe: '2 to 5 business days'},
    },
    PAYSAFE: {
      debit_card: {
        isEnabled: true,
        priority: 5,
        timeframe: 'Within an hour',
        acceptedCards: ['VD', 'MC', 'DI'],
      },
    },
  } satisfies Record<PaymentAccountType, unknown>,
  withdrawalAccounts: {
    PAYSAFE: {debit_card: cards.filter(({cardType}) => cardType === 'VD')},
    PAYPAL: {paypal: email ? [{emailAddress: email}] : []},
  },
});
