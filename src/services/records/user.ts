import type {Cents, DateTime, OpenEnum} from './common';

export type UserProfileImage = {
  path?: string;
  status?: OpenEnum<'hidden'>;
  /** The string "true" or "false". */
  visible?: string;
};

export type UserConsent = {
  marketingEmail?: boolean;
  marketingPhone?: boolean;
  marketingPush?: boolean;
};

export type UserProfile = {
  username?: string;
  email?: {address?: string; verified?: boolean};
  phone?: {number?: string; verified?: boolean};
  image?: UserProfileImage;
  consent?: UserConsent;
};

export type IdentityVerification = {
  verified?: boolean;
  /** Null if no attempts are left. Missing if the number is unknown. */
  attemptsRemaining?: number | null;
  hasAttemptedToVerify?: boolean;
};

export type UserEvents = {
  identityVerification?: IdentityVerification;
  signUp?: {timestamp?: DateTime};
};

export type User = {
  _id: string;
  profile?: UserProfile;
  details?: Record<string, unknown>;
  events?: UserEvents;
  roles?: string[];
};

export type UserResponse = {user: User};

export type UsersResponse = {users?: User[]};

export type ReferralLinkResponse = {link: string};

export type ProfilePictureResponse = {publicUrl?: string};

export type IdentityDetails = {
  firstName: string;
  lastName: string;
  address: string;
  city: string;
  /** Two-letter code. */
  state: string;
  dobDay: string;
  dobMonth: string;
  dobYear: string;
  zip: string;
  ssnLast4?: string;
};

/** Limits that players set for themselves. Null or missing means no limit. */
export type UserRestrictions = {
  userDepositRestrictions?: UserDepositRestrictions;
  userContestRestrictions?: {
    entryFeeLimit?: Cents | null;
    /** Maximum number of entries in any 7-day period. */
    weeklyEntriesLimit?: number | null;
  };
};

export type UserDepositRestrictions = {
  /** Maximum amount per month. */
  limit?: Cents | null;
};

export type UserStats = {
  deposits?: {lastDepositDate?: DateTime};
  paidEntries?: {lastEntryDate?: DateTime};
};
