import {baseConfig, buildEnvironmentName} from './edition';
import settings from './environmentSettings.json';

export const Environments = {
  production: 'production',
  staging: 'staging',
  demo: 'demo',
  dev: 'devDeployed',
  qa1: 'qa1',
  qa2: 'qa2',
} as const;
export type EnvironmentName = (typeof Environments)[keyof typeof Environments];

const sandboxSetting = process.env.EXPO_PUBLIC_SANDBOX;
/** "same-origin" means that the sandbox (the simulated backend) also serves the web app. */
const sandboxOrigin = sandboxSetting === 'same-origin' ? globalThis.location.origin : sandboxSetting;

/** The sandbox serves the API of each environment under its own path. */
const getApiURL = (name: EnvironmentName) =>
  sandboxOrigin ? `${sandboxOrigin}/${name}` : settings[name].apiURL;

/** Download page for test builds. */
const testerBuildsPage = sandboxOrigin
  ? `${sandboxOrigin}/pages/builds`
  : (process.env.EXPO_PUBLIC_TESTER_BUILDS_PAGE ?? '');

const createEnvironment = (
  name: EnvironmentName,
  {
    isForTesting,
    ...rest
  }: {isForTesting: boolean; enableRestrictions?: boolean; defaultRefreshToken?: string},
) => ({
  ...baseConfig,
  apiURL: getApiURL(name),
  testerBuildsPage,
  defaultToken: settings[name].defaultToken,
  environment: name,
  enableLogger: isForTesting,
  enableRestrictions: false,
  enableDebugTools: isForTesting,
  useLocalI18n: false,
  disableClientNotifications: true,
  ...rest,
});

export type EnvironmentConfig = ReturnType<typeof createEnvironment>;

export const environments: Record<EnvironmentName, EnvironmentConfig> = {
  devDeployed: createEnvironment('devDeployed', {isForTesting: true}),
  demo: createEnvironment('demo', {isForTesting: true, defaultRefreshToken: ''}),
  staging: createEnvironment('staging', {isForTesting: false, defaultRefreshToken: ''}),
  production: createEnvironment('production', {
    isForTesting: false,
    enableRestrictions: true,
    defaultRefreshToken: '',
  }),
  qa1: createEnvironment('qa1', {isForTesting: true}),
  qa2: createEnvironment('qa2', {isForTesting: true}),
};

/**
 * Returns the environment with the given name, or production if the name is unknown. Ignores quotes and spaces around
 * the name, which some build tools add.
 */
export function getBuildEnvironment(name = buildEnvironmentName): EnvironmentConfig {
  const trimmedName = name.replace(/['"]/g, '').trim();
  return Object.hasOwn(environments, trimmedName)
    ? environments[trimmedName as EnvironmentName]
    : environments.production;
}

/** Returns whether the app was built for production. Ignores the environment that a tester has selected with a link. */
export const isProductionBuild = () => getBuildEnvironment().environment === Environments.production;
