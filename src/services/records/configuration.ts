import type {ContentTypes, ResponsibleGamingLinksEnum} from '@/constants/remoteConfig';
import type {Leagues} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';

import type {Cents, OpenEnum} from './common';

/**
 * The remote configuration as far as the client reads it. Any member may be missing: who reads one brings the default.
 */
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
    /** Wins over `app`. */
    platformSpecific?: PerPlatform<number>;
    app?: number;
    localizationText?: string;
  };
  /** Deployment keys of over-the-air updates. */
  codePush?: PerPlatform<string>;
  responsibleGaming?: {[link in ResponsibleGamingLinksEnum]?: string};
  settings?: RemoteConfigSettings;
  /** The group whose prizes entries are priced with. Leaderboards use that of the settings. */
  groupId?: string;
  multiLine?: {defaultEntryFees?: Cents[]};
  wheels?: WheelsSettings;
  howToPlay?: {multiLine?: ImageAsset; multiLineFtue?: ImageAsset; evergreen?: ImageAsset[]};
  deposit?: {defaultDepositAmount?: Cents};
  /** Pictures named by a plain text are paths on the media host. */
  depositPromo?: string;
  extraDepositPromo?: string;
  callsToAction?: {depositCtaImage?: string; pushNotificationImage?: string};
  onboarding?: {signUp?: {backgroundImage?: string; textImage?: string; mascotImage?: string}};
  /** Side of the square in pixels. */
  profile?: {imageSize?: number};
  featureFlags?: {warnGmailPasswordReset?: boolean};
  /** An administrator has every one of these roles. Without any, nobody is one. */
  adminRoles?: string[];
  internalTesterRoles?: string[];
  clientBackendInterests?: string[];
  xpoint?: {
    clientKey?: string;
    safetyNetKey?: string;
    /** Milliseconds before its end at which a location token counts as expired. */
    threshold?: number;
  };
  appsFlyer?: {isActive?: boolean; devKey?: string; appId?: string};
  adjust?: {isActive?: boolean; devKey?: string};
};

export type RemoteConfigSettings = {
  /** Milliseconds: the delays between polls, or the period of a repeated read. */
  polling?: {
    entries?: number[];
    transactions?: number[];
    moneylineTransactions?: number[];
    globalMultiLine?: number;
    community?: number;
  };
  /** Days. */
  notificationDelay?: number;
  /** Days. */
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
  /** The group whose leaderboards are shown. */
  groupId?: string;
  transactionsCount?: number;
  entriesCount?: number;
};

export type WheelsSettings = {
  defaultEntryFees?: Cents[];
  /** Seconds. */
  duration?: number;
  minWheelSpins?: number;
  easingFunctionIndex?: number;
  haptics?: boolean;
  hapticsVersion?: PerPlatform<string>;
  /** The multipliers from which a win is celebrated. */
  confettiThreshold?: number;
  imageThreshold?: number;
  supportedCelebrationImages?: string[];
};

type PerPlatform<Value> = {android?: Value; ios?: Value};

/** An operator's change: the path of a picture for each hero. */
export type ConfigUpdate = {
  config: {heroes: {[hero: string]: string}};
  reason: string;
};
