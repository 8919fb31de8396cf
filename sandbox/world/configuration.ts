/*
 * Builds one nested settings object from an origin, an environment and a product id. Most URLs are
 * the origin plus a fixed path, so a client that reads them sends its API, media, text and page
 * requests to the host it was given. The rest is constant data, apart from the links to help
 * pages, which are generated from an enum. Nothing is cached or shared: a second call builds a new
 * object.
 */
import {ResponsibleGamingLinksEnum} from '@/constants/remoteConfig';

/**
 * `origin` must not end in a slash, because the templates add their own. `environment` only
 * becomes the last segment of the `api` URL, which ends in `/production` by default. `productId`
 * is passed through unchanged.
 */
type Options = {origin: string; environment?: string; productId: string};

/**
 * Inferred from the returned object, so editing a value there can change this type. The generated
 * help links are typed only as string keys with string values, so the compiler can't tell if one
 * of them is missing.
 */
export type Configuration = ReturnType<typeof createConfiguration>;

/**
 * Creates the configuration that the app fetches at startup. Values that operators left empty are null, and the app
 * uses its own defaults for them.
 */
export function createConfiguration({origin, environment = 'production', productId}: Options) {
  // Entry fees use the same unit as `entryLimits` in `entries.ts`, where 1_00 is the minimum. Keep
  // the offered fees within those limits, or `Entries.submit` rejects them: the wheel's 5000 is
  // exactly its maximum of 50_00. The group id `g1` is a separate literal from `prizeGroupId`, so
  // changing one doesn't change the other. `phoneUrl` comes after the spread and therefore wins
  // over a generated link with the same key.
  return {
    _id: 'cfg1',
    tenantId: 'zarn-dfs',
    productId,
    squad: {entryFeeValues: [100, 500, 1000, 2000]},
    defaults: {
      urls: {
        api: `${origin}/${environment}`,
        wallet: origin,
        payment: origin,
        clientBackendUrl: origin,
        communication: origin,
        sportsbook: origin,
        contestSSEUrl: `${origin}/streams/contest`,
        clientBackendSSEUrl: `${origin}/streams/client-backend`,
        media: `${origin}/media`,
        userContent: `${origin}/user-content/`,
        groups: `${origin}/media`,
        localization: `${origin}/texts`,
        supportEmail: 'mailto:support@zarn.example',
        moneyline: `${origin}/providers/bank.js`,
        cardFields: `${origin}/providers/card-fields.js`,
        webFonts: `${origin}/providers/fonts.css`,
        securePhotoIdUpload: `${origin}/pages/photo-id`,
        privacy: `${origin}/pages/privacy`,
        terms: `${origin}/pages/terms`,
        faq: `${origin}/pages/faq`,
        discord: `${origin}/pages/community`,
        androidAppStore: `${origin}/pages/store`,
        iosAppStore: `${origin}/pages/store`,
        zarnLandingPage: `${origin}/pages/about`,
        howToPlay: `${origin}/pages/rules`,
        wheelsHowToPlay: `${origin}/pages/rules-wheels`,
        squadHowToPlay: `${origin}/pages/rules-squad`,
        gameScoreHowToPlay: `${origin}/pages/rules-game-score`,
        multiSportHowToPlay: `${origin}/pages/rules-multi-sport`,
        rewards: `${origin}/pages/rewards`,
        leveling: `${origin}/pages/levels`,
      },
      minimumVersions: {platformSpecific: {android: null, ios: null}, app: 1, localizationText: '1'},
      codePush: null,
      groupId: 'g1',
      adminRoles: ['admin'],
      internalTesterRoles: ['internalTester'],
      clientBackendInterests: ['contestUpdates'],
      settings: {
        groupId: 'g1',
        resetCodeLength: null,
        transactionsCount: 10,
        entriesCount: 25,
        polling: {
          entries: [500, 1250],
          transactions: [500, 1250],
          moneylineTransactions: [2000, 2000, 2000],
          community: 900000,
          globalMultiLine: null,
        },
        notificationDelay: null,
        depositCtaInterval: null,
        appReview: {enabled: null, inAppReviewPromptEnabled: null, newUserRequestDelayDays: null},
        deposits: {moneyline: null},
        baseEntryFee: null,
        useV1Carousel: null,
        retoolChoiceUrl: null,
        promoCodes: {
          default: 'zarn',
          promoCodesByChannel: {friends: ['zarn', 'promo1']},
          hidePromoCampaigns: null,
        },
        admin: {leagues: ['mlb'], users: [{username: 'Ann', userId: 'u1'}]},
      },
      multiLine: {defaultEntryFees: [1000, 2000, 5000]},
      wheels: {
        defaultEntryFees: [100, 500, 1000, 2000, 5000],
        duration: 7,
        minWheelSpins: null,
        easingFunctionIndex: null,
        haptics: null,
        hapticsVersion: null,
        confettiThreshold: null,
        imageThreshold: null,
        supportedCelebrationImages: null,
      },
      howToPlay: {multiLine: null, multiLineFtue: null, evergreen: null},
      onboarding: {signUp: null},
      profile: null,
      deposit: {defaultDepositAmount: 10000},
      depositPromo: '/promotions/first.png',
      extraDepositPromo: '/promotions/again.png',
      callsToAction: {depositCtaImage: '/prompts/deposit.png', pushNotificationImage: '/prompts/push.png'},
      featureFlags: {warnGmailPasswordReset: null},
      appsFlyer: null,
      adjust: null,
      xpoint: {clientKey: null, safetyNetKey: null, threshold: 2000},
      responsibleGaming: {
        ...Object.fromEntries(
          Object.values(ResponsibleGamingLinksEnum).map(link => [link, `${origin}/pages/help`]),
        ),
        phoneUrl: 'tel:+18005550100',
      },
    },
  };
}
