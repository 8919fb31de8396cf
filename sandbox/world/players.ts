import type {UserConsent, UserProfileImage, WalletCard} from '@/services/records';

import {day, type Clock} from './clock';

export type SavedCard = Required<WalletCard>;

export type Player = {
  id: string;
  username: string;
  email?: string;
  password?: string;
  phone?: string;
  /** What the account with another provider is known by, such as "google:…". */
  socialAccount?: string;
  /** What tells this log-in from the others, for whoever tries the client out. */
  situation?: string;
  /** Fills the standings and the community tab; nobody logs in as them. */
  isBot?: boolean;
  roles: string[];
  consent: UserConsent;
  image?: UserProfileImage;
  fcmToken?: string;
  hasDoubleXP?: boolean;
  signedUp: number;
  identity: {isVerified: boolean; attemptsRemaining?: number; hasAttempted: boolean};
  hasSavedLocation: boolean;
  excludedUntil?: number;
  limits: {monthlyDeposit: number | null; entryFee: number | null; weeklyEntries: number | null};
  limitedAt: {[limit in keyof Player['limits']]?: number};
  cards: SavedCard[];
};

export const isSelfExcluded = ({excludedUntil = 0}: Player, {now}: Clock) => excludedUntil > now;

type Seed = Partial<Player> & {situation: string; balance: number; bonus?: number};

/** One for each situation that screens tell apart; they share one password. */
export const sharedPassword = 'letmein1';

const verified = {isVerified: true, hasAttempted: true};

const card = (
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

const seeds = {
  Ann: {
    situation: 'verified, with money and a card: plays at once',
    identity: verified,
    balance: 250_00,
    phone: '2015550101',
    cards: [card('card-ann', 'VI', '4242', 3)],
  },
  Ben: {situation: 'new: no identity check, no deposit, no phone number', balance: 0},
  Cleo: {
    situation: 'rich: many cards, bonus money, limits of her own, a long history',
    identity: verified,
    balance: 48_250_00,
    bonus: 75_00,
    phone: '2015550103',
    image: {path: 'avatars/Cleo.png'},
    consent: {marketingEmail: true, marketingPhone: true, marketingPush: true},
    hasDoubleXP: true,
    limits: {monthlyDeposit: 500_000, entryFee: 50_000, weeklyEntries: 200},
    cards: [
      card('card-cleo-1', 'VI', '1881', 4),
      card('card-cleo-2', 'MC', '5100', 2),
      card('card-cleo-3', 'AM', '1005', 1),
      card('card-cleo-4', 'VD', '0341', 3),
      card('card-cleo-5', 'DI', '6611', -1),
    ],
  },
  Dan: {
    situation: 'broke: 50 cents left, an expired card, a picture that was taken down',
    identity: verified,
    balance: 50,
    phone: '2015550104',
    image: {path: 'avatars/Dan.png', status: 'hidden'},
    consent: {marketingEmail: false, marketingPush: false},
    cards: [card('card-dan', 'MC', '4444', -1)],
  },
  Eve: {
    situation: 'out of attempts to prove who she is',
    identity: {isVerified: false, attemptsRemaining: 0, hasAttempted: true},
    balance: 20_00,
    phone: '2015550105',
  },
  Finn: {
    situation: 'verified, but has never deposited or played',
    identity: verified,
    balance: 0,
    phone: '2015550106',
  },
  Gia: {
    situation: 'operator: sees the admin tools',
    identity: verified,
    balance: 100_00,
    phone: '2015550107',
    roles: ['player', 'admin'],
  },
  Hal: {
    situation: 'internal tester: plays without a location check',
    identity: verified,
    balance: 100_00,
    phone: '2015550108',
    roles: ['player', 'internalTester'],
  },
  Ivy: {
    situation: 'has given a phone number only: logs in with the code below',
    email: undefined,
    identity: verified,
    balance: 40_00,
    phone: '2015550109',
  },
} satisfies Record<string, Seed>;

/** Named as in their e-mail addresses. */
export type SeededPlayer = Lowercase<keyof typeof seeds>;

export class Players {
  readonly all: Player[] = [];

  constructor(private clock: Clock) {}

  createSeededPlayers(pay: (player: Player, amount: number, bonus: number) => void) {
    for (const [username, {balance, bonus = 0, ...seed}] of Object.entries<Seed>(seeds)) {
      const player = this.signUp({
        username,
        email: `${username.toLowerCase()}@example.test`,
        password: sharedPassword,
        signedUp: this.clock.now - (balance ? 200 : 1) * day,
        hasSavedLocation: balance > 0,
        // The records within are this world's own.
        ...structuredClone(seed),
      });
      if (balance) pay(player, balance, bonus);
    }
  }

  signUp(account: Partial<Player> & {username: string}) {
    const player: Player = {
      id: `u${this.all.length + 1}`,
      roles: ['player'],
      consent: {},
      signedUp: this.clock.now,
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
    return this.all.find(({email}) => email?.toLowerCase() === address.trim().toLowerCase());
  }

  findByUsername(name: string) {
    return this.all.find(({username}) => username.toLowerCase() === name.toLowerCase());
  }

  findByPhone(number = '') {
    return this.all.find(({phone}) => phone === number);
  }

  findBySocialAccount(account = '') {
    return this.all.find(({socialAccount}) => socialAccount === account);
  }
}
