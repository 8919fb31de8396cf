import type {ContentTypes, ResponsibleGamingLinksEnum} from '@/constants/remoteConfig';
import type {Leagues} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';

import type {Cents, OpenEnum} from './common';

/** The remote configuration fields that the app uses. Any of them can be missing, so callers need defaults. */
export type RemoteConfig = {
  _id?: string;
  tenantId?: string;
  productId?: string;
  squad?: {entryFeeValues?: Cents[]};
  defaults?: RemoteConfigDefaults;
};

export type RemoteConfigDefaults = {
  urls?: {[content in ContentTypes]?: string} & {localization?: string};
  minimumVersions?: {
    /** Overrides `app`. */
    platformSpecific?: PerPlatform<number>;
    app?: number;
    localizationText?: string;
  };
  /** Deployment keys for over-the-air updates. */
  codePush?: PerPlatform<string>;
  responsibleGaming?: {[link in ResponsibleGamingLinksEnum]?: string};
  settings?: RemoteConfigSettings;
  /** ID of the prize group, which determines the payouts of entries. Leaderboards use `settings.groupId` instead. */
  groupId?: string;
  multiLine?: {defaultEntryFees?: Cents[]};
  wheels?: WheelsSettings;
  howToPlay?: {multiLine?: ImageAsset; multiLineFtue?: ImageAsset; evergreen?: ImageAsset[]};
  deposit?: {defaultDepositAmount?: Cents};
  /** Images of type `string` are paths on the media host. */
  depositPromo?: string;
  extraDepositPromo?: string;
  callsToAction?: {depositCtaImage?: string; pushNotificationImage?: string};
  onboarding?: {signUp?: {backgroundImage?: string; textImage?: string; mascotImage?: string}};
  /** Width and height of profile photos in pixels. */
  profile?: {imageSize?: number};
  featureFlags?: {warnGmailPasswordReset?: boolean};
  /** Admins must have all of these roles. If the list is empty, no one is an admin. */
  adminRoles?: string[];
  internalTesterRoles?: string[];
  clientBackendInterests?: string[];
  xpoint?: {
    clientKey?: string;
    safetyNetKey?: string;
    /** Location tokens are refreshed this many milliseconds before they expire. */
    threshold?: number;
  };
  appsFlyer?: {isActive?: boolean; devKey?: string; appId?: string};
  adjust?: {isActive?: boolean; devKey?: string};
};

export type RemoteConfigSettings = {
  /** In milliseconds. Arrays contain the delay before each poll. Single numbers are constant intervals. */
  polling?: {
    entries?: number[];
    transactions?: number[];
    moneylineTransactions?: number[];
    globalMultiLine?: number;
    community?: number;
  };
  /** Days before asking again for notification permission. */
  notificationDelay?: number;
  /** Days before asking again for a first deposit. */
  depositCtaInterval?: number;
  appReview?: {
    enabled?: boolean;
    inAppReviewPromptEnabled?: boolean;
    newUserRequestDelayDays?: number;
    requestIntervalMonths?: number;
  };
  resetCodeLength?: number;
  promoCodes?: {
    hidePromoCampaigns?: string[];
    promoCodesByChannel?: {[channel: string]: string[]};
    default?: string;
  };
  deposits?: {moneyline?: {styleInjection?: string}};
  baseEntryFee?: Cents;
  useV1Carousel?: boolean;
  retoolChoiceUrl?: string;
  admin?: {leagues?: OpenEnum<Leagues>[]; users?: {username: string; userId: string}[]};
  /** ID of the group whose leaderboards are displayed by default. */
  groupId?: string;
  transactionsCount?: number;
  entriesCount?: number;
};

export type WheelsSettings = {
  defaultEntryFees?: Cents[];
  /** Spin duration in seconds. */
  duration?: number;
  minWheelSpins?: number;
  easingFunctionIndex?: number;
  haptics?: boolean;
  hapticsVersion?: PerPlatform<string>;
  /** Minimum multiplier that triggers confetti. */
  confettiThreshold?: number;
  /** Minimum multiplier that triggers celebration images. */
  imageThreshold?: number;
  supportedCelebrationImages?: string[];
};

type PerPlatform<Value> = {android?: Value; ios?: Value};

/** `heroes` maps the names of lobby hero images to their paths. */
export type ConfigUpdate = {
  config: {heroes: {[hero: string]: string}};
  reason: string;
};
