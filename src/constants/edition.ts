import {applicationId, applicationName} from 'expo-application';

import apps from './editionApps.json';

/**
 * The editions (brands) of the app. Other modules select colors, translations, and tabs by edition while they load.
 * This file must not import code of the app, because these values would be undefined in an import cycle.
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

/** Reads a setting from the page's URL, so that one sandbox build can run every edition. Other builds ignore it. */
function getSandboxParameter(name: string) {
  if (!process.env.EXPO_PUBLIC_SANDBOX) return undefined;
  return new URLSearchParams(globalThis.location?.search).get(name) ?? undefined;
}

const products = Object.values(Products);

const isProductKey = (value: string | undefined): value is ProductKey =>
  products.some(product => product === value);

/**
 * The edition of the installed native app. Xcode and Android Studio builds may lack `EXPO_PUBLIC_EDITION`. Apps that
 * are signed with a different ID are identified by name.
 */
const installedProduct =
  products.find(product => apps[product].id === applicationId) ??
  products.find(product => apps[product].name === applicationName);

const requestedProduct =
  getSandboxParameter('edition') ?? installedProduct ?? process.env.EXPO_PUBLIC_EDITION;

/** Name of this build's server environment. Unknown names mean production. */
export const buildEnvironmentName =
  getSandboxParameter('environment') ?? process.env.EXPO_PUBLIC_ENVIRONMENT ?? '';

export const productId: ProductKey = isProductKey(requestedProduct) ? requestedProduct : Products.zarn_dfs;

/** URL scheme that opens this build. Several editions share the default scheme. */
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

/**
 * `Product.select` returns the running edition's value, or `default` if the map has no key for the edition. An
 * edition's value can be empty or undefined.
 */
export const Product = {select};
