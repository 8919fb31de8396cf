import {applicationId, applicationName} from 'expo-application';

import apps from './editionApps.json';

/** The app's editions (brands). To avoid import cycles, this file must not import other app modules. */
export const Products = {
  zarn_dfs: 'zarn_dfs',
  tessel: 'sports_tessel',
  global: 'global',
  quillmark: 'quillmark',
  pennet: 'pennet',
  brisel: 'brisel',
  wimbleharl: 'wimble-harl',
} as const;
export type ProductKey = (typeof Products)[keyof typeof Products];

/** Returns a URL parameter, but only in sandbox builds, which use a simulated backend. */
function getSandboxParameter(name: string) {
  if (!process.env.EXPO_PUBLIC_SANDBOX) return undefined;
  return new URLSearchParams(globalThis.location?.search).get(name) ?? undefined;
}

const products = Object.values(Products);

const isProductKey = (value: string | undefined): value is ProductKey =>
  products.some(product => product === value);

/**
 * Edition of the installed app. Takes precedence over `EXPO_PUBLIC_EDITION`, which may be missing in builds from Xcode
 * or Android Studio.
 */
const installedProduct =
  products.find(product => apps[product].id === applicationId) ??
  products.find(product => apps[product].name === applicationName);

const requestedProduct =
  getSandboxParameter('edition') ?? installedProduct ?? process.env.EXPO_PUBLIC_EDITION;

/** Name of the server environment, such as "qa1". `getBuildEnvironment` returns production for unknown names. */
export const buildEnvironmentName =
  getSandboxParameter('environment') ?? process.env.EXPO_PUBLIC_ENVIRONMENT ?? '';

export const productId: ProductKey = isProductKey(requestedProduct) ? requestedProduct : Products.zarn_dfs;

/** URL scheme of links that open this edition. */
export const productUrlScheme = apps[productId].scheme;

export const baseConfig = {
  minimumAge: 18,
  clientVersion: 1,
  steerableBuildPrefix: 'zarndfs://zurodizeroreruz',
  tenant: 'zarn-dfs',
  product: productId,
  embraceEnabled: false,
  intercomAppName: 'ZarnDazuzar',
  appleAppId: apps[productId].appleAppId,
  androidPackageName: apps[productId].id,
  googleWebClientId: undefined as string | undefined,
  /** Default key for the location service. The remote configuration can override it. */
  xpointClientKey: process.env.EXPO_PUBLIC_XPOINT_CLIENT_KEY ?? '',
} as const;

type PerEdition<T> = {[key in ProductKey]?: T};

function select<T>(map: PerEdition<T> & {default: T}): T;
function select<T>(map: PerEdition<T> & {default?: T}): T | undefined;
function select<T>(map: PerEdition<T> & {default?: T}) {
  return Object.hasOwn(map, productId) ? map[productId] : map.default;
}

/** Like `Platform.select`, but for editions. */
export const Product = {select};
