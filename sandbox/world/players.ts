/*
 * Keeps the sandbox's player accounts in memory and looks them up by ID, email address, username,
 * phone number or social account. At startup, a fixed table of seeds is turned into accounts
 * through `signUp`, the same method that creates any other account here. Balances aren't part of
 * an account: they are handed to a callback that records them as deposits. Lookups return the
 * stored objects themselves, so changes made by callers, such as a newly saved card, persist.
 */
import type {UserConsent, UserProfileImage, WalletCard} from '@/services/records';

import {day, type Clock} from './clock';

/**
 * `Required` makes the optional fields of `WalletCard` mandatory, so payments can read the ID and
 * expiry without checking for them.
 */
export type SavedCard = Required<WalletCard>;

export type Player = {
  id: string;
  username: string;
  email?: string;
  password?: string;
  phone?: string;
  /** Provider and ID of a linked account, such as "google:jo". */
  socialAccount?: string;
  /** Description of a seeded player, which the sandbox prints at startup. */
  situation?: string;
  /** Bots fill the leaderboards and the community tab. */
  isBot?: boolean;
  /**
   * A given list replaces the default `['player']`, so seeds with extra roles must repeat
   * `player`.
   */
  roles: string[];
  consent: UserConsent;
  image?: UserProfileImage;
  fcmToken?: string;
  hasDoubleXP?: boolean;
  signedUpAt: number;
  /**
   * Deposits require `isVerified`. A failed check differs from none at all by `hasAttempted`, as
   * with Eve and Ben.
   */
  identity: {isVerified: boolean; attemptsRemaining?: number; hasAttempted: boolean};
  hasSavedLocation: boolean;
  excludedUntil?: number;
  /**
   * `null` means no limit. `monthlyDeposit` is in cents, so 500_000 is $5,000.00.
   */
  limits: {monthlyDeposit: number | null; entryFee: number | null; weeklyEntries: number | null};
  /**
   * The keys follow `limits`, so a limit added there is accepted here too.
   */
  limitedAt: {[limit in keyof Player['limits']]?: number};
  cards: SavedCard[];
};

/**
 * The exclusion is over as soon as the clock reaches `excludedUntil`. A missing value becomes 0,
 * which is long past.
 */
export const isSelfExcluded = ({excludedUntil = 0}: Player, {now}: Clock) => excludedUntil > now;

/**
 * `balance` and `bonus` exist only in seeds. `createSeededPlayers` removes them before signing the
 * player up.
 */
type PlayerSeed = Partial<Player> & {situation: string; balance: number; bonus?: number};

/** All seeded players have this password. */
export const sharedPassword = 'letmein1';

/**
 * Several seeds share this object, which is one reason why they are cloned before use.
 */
const verifiedIdentity = {isVerified: true, hasAttempted: true};

/**
 * The expiry year is relative to the current one, so the seeds don't age. With `yearsAhead` at -1,
 * the card expired in August of last year, and `chargeSavedCard` rejects it.
 */
const createCard = (
  _id: string,
  cardType: SavedCard['cardType'],
  lastDigits: string,
  yearsAhead: number,
): SavedCard => ({
  _id,
  cardType,
  lastDigits,
  cardExpiry: {month: 8, year: new Date().getFullYear() + yearsAhead},
});

/** One player for each kind of account that the app handles differently. */
const playerSeeds = {
  Ann: {
    situation: 'ready to play: verified, with money and a card',
    identity: verifiedIdentity,
    balance: 250_00,
    phone: '2015550101',
    cards: [createCard('card-ann', 'VI', '4242', 3)],
  },
  Ben: {situation: 'new: no identity check, no deposit, no phone number', balance: 0},
  Cleo: {
    situation: 'rich: many cards, bonus money, personal limits, a long history',
    identity: verifiedIdentity,
    balance: 48_250_00,
    bonus: 75_00,
    phone: '2015550103',
    image: {path: 'avatars/Cleo.png'},
    consent: {marketingEmail: true, marketingPhone: true, marketingPush: true},
    hasDoubleXP: true,
    limits: {monthlyDeposit: 500_000, entryFee: 50_000, weeklyEntries: 200},
    cards: [
      createCard('card-cleo-1', 'VI', '1881', 4),
      createCard('card-cleo-2', 'MC', '5100', 2),
      createCard('card-cleo-3', 'AM', '1005', 1),
      createCard('card-cleo-4', 'VD', '0341', 3),
      createCard('card-cleo-5', 'DI', '6611', -1),
    ],
  },
  Dan: {
    situation: 'broke: 50 cents left, an expired card, a hidden profile image',
    identity: verifiedIdentity,
    balance: 50,
    phone: '2015550104',
    image: {path: 'avatars/Dan.png', status: 'hidden'},
    consent: {marketingEmail: false, marketingPush: false},
    cards: [createCard('card-dan', 'MC', '4444', -1)],
  },
  Eve: {
    situation: 'not verified, and has no attempts left',
    identity: {isVerified: false, attemptsRemaining: 0, hasAttempted: true},
    balance: 20_00,
    phone: '2015550105',
  },
  Finn: {
    situation: 'verified, but has never deposited or played',
    identity: verifiedIdentity,
    balance: 0,
    phone: '2015550106',
  },
  Gia: {
    situation: 'operator: sees the admin tools',
    identity: verifiedIdentity,
    balance: 100_00,
    phone: '2015550107',
    roles: ['player', 'admin'],
  },
  Hal: {
    situation: 'internal tester: plays without a location check',
    identity: verifiedIdentity,
    balance: 100_00,
    phone: '2015550108',
    roles: ['player', 'internalTester'],
  },
  Ivy: {
    situation: 'has no email address: logs in by phone with the code below',
    email: undefined,
    identity: verifiedIdentity,
    balance: 40_00,
    phone: '2015550109',
  },
} satisfies Record<string, PlayerSeed>;

/** Lowercase username of a seeded player, such as "ann". Also the local part of the email address. */
export type SeededPlayer = Lowercase<keyof typeof playerSeeds>;

export class Players {
  readonly all: Player[] = [];

  constructor(private clock: Clock) {}

  createSeededPlayers(addDeposit: (player: Player, amount: number, bonus: number) => void) {
    // The order of the seeds determines the IDs: on an empty list, Ann becomes `u1` and Ben `u2`.
    for (const [username, {balance, bonus = 0, ...seed}] of Object.entries<PlayerSeed>(playerSeeds)) {
      // The seed is spread last so that it can override the generated values. Ivy's explicit
      // `email: undefined` removes her address this way. Players with a balance signed up 200 days
      // ago, well before their opening deposit, which `addOpeningDeposit` dates back 60 days.
      const player = this.signUp({
        username,
        email: `${username.toLowerCase()}@example.test`,
        password: sharedPassword,
        signedUpAt: this.clock.now - (balance ? 200 : 1) * day,
        hasSavedLocation: balance > 0,
        // Copy the data, because requests can change it.
        ...structuredClone(seed),
      });
      // Players with a balance of 0 get no deposit at all, so Ben and Finn count as never having
      // deposited.
      if (balance) addDeposit(player, balance, bonus);
    }
  }

  /**
   * Fields in `account` replace the defaults as a whole: nested objects such as `limits` aren't
   * merged, so they must be complete.
   */
  signUp(account: Partial<Player> & {username: string}) {
    const player: Player = {
      id: `u${this.all.length + 1}`,
      roles: ['player'],
      consent: {},
      signedUpAt: this.clock.now,
      identity: {isVerified: false, hasAttempted: false},
      hasSavedLocation: false,
      limits: {monthlyDeposit: null, entryFee: null, weeklyEntries: null},
      limitedAt: {},
      cards: [],
      ...account,
    };
    this.all.push(player);
    return player;
  }

  find(id: string | undefined) {
    return this.all.find(player => player.id === id);
  }

  findByEmail(address = '') {
    // Ignores case and surrounding spaces in the input. Players without an address yield
    // `undefined`, which never equals a string.
    return this.all.find(({email}) => email?.toLowerCase() === address.trim().toLowerCase());
  }

  findByUsername(name: string) {
    return this.all.find(({username}) => username.toLowerCase() === name.toLowerCase());
  }

  /**
   * The default turns a missing number into a string. Otherwise, `undefined` would match the first
   * player without a phone number.
   */
  findByPhone(number = '') {
    return this.all.find(({phone}) => phone === number);
  }

  /**
   * The default has the same purpose as in `findByPhone`, since most accounts have no linked one.
   * The comparison is exact, including case.
   */
  findBySocialAccount(account = '') {
    return this.all.find(({socialAccount}) => socialAccount === account);
  }
}
