import {applicationId, applicationName} from 'expo-application';

import apps from './editionApps.json';

/**
 * What this build was made for. Colours, texts and tabs are chosen by it while their modules load, so this
 * file imports no code of ours: in a circle it would still be undefined by then.
 */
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

/** In a build for the sandbox the page's address may name it, so that one build serves every edition. */
function fromAddress(name: string) {
  if (!process.env.EXPO_PUBLIC_SANDBOX) return undefined;
  return new URLSearchParams(globalThis.location?.search).get(name) ?? undefined;
}

const products = Object.values(Products);

const isProductKey = (value: string | undefined): value is ProductKey =>
  products.some(product => product === value);

/**
 * Whoever builds from Xcode or Android Studio may not have named the edition there: on phones it is that of the app. Its id
 * may be another for signing, and then its name tells.
 */
const installedProduct =
  products.find(product => apps[product].id === applicationId) ??
  products.find(product => apps[product].name === applicationName);

const requestedProduct = fromAddress('edition') ?? installedProduct ?? process.env.EXPO_PUBLIC_EDITION;

/** Names the server environment of this build; anything else than a known name means production. */
export const buildEnvironmentName = fromAddress('environment') ?? process.env.EXPO_PUBLIC_ENVIRONMENT ?? '';

export const productId: ProductKey = isProductKey(requestedProduct) ? requestedProduct : Products.zarn_dfs;

/** The scheme that opens this build from outside. Editions without one of their own answer to the default one. */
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
  /** Of the location service, unless the configuration names another. */
  xpointClientKey: process.env.EXPO_PUBLIC_XPOINT_CLIENT_KEY ?? '',
} as const;

type PerEdition<T> = {[key in ProductKey]?: T};

function select<T>(map: PerEdition<T> & {default: T}): T;
function select<T>(map: PerEdition<T> & {default?: T}): T | undefined;
function select<T>(map: PerEdition<T> & {default?: T}) {
  return Object.hasOwn(map, productId) ? map[productId] : map.default;
}

/** The running edition: picks its entry of a map, else the map's default. An empty entry counts. */
export const Product = {select};
