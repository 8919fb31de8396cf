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

const sandbox = process.env.EXPO_PUBLIC_SANDBOX;
/** "same-origin" is the page's own address. */
const sandboxOrigin = sandbox === 'same-origin' ? globalThis.location.origin : sandbox;

/** A build for the sandbox finds every environment's API host there. */
const apiURL = (name: EnvironmentName) =>
  sandboxOrigin ? `${sandboxOrigin}/${name}` : settings[name].apiURL;

/** Where testers get builds that a link can switch to other servers. */
const testerBuildsPage = sandboxOrigin
  ? `${sandboxOrigin}/pages/builds`
  : (process.env.EXPO_PUBLIC_TESTER_BUILDS_PAGE ?? '');

const environment = (
  name: EnvironmentName,
  {isOpen, ...rest}: {isOpen: boolean; enableRestrictions?: boolean; defaultRefreshToken?: string},
) => ({
  ...baseConfig,
  apiURL: apiURL(name),
  testerBuildsPage,
  defaultToken: settings[name].defaultToken,
  environment: name,
  enableLogger: isOpen,
  enableRestrictions: false,
  enableDebugTools: isOpen,
  useLocalI18n: false,
  disableClientNotifications: true,
  ...rest,
});

export type EnvironmentConfig = ReturnType<typeof environment>;

export const environments: Record<EnvironmentName, EnvironmentConfig> = {
  devDeployed: environment('devDeployed', {isOpen: true}),
  demo: environment('demo', {isOpen: true, defaultRefreshToken: ''}),
  staging: environment('staging', {isOpen: false, defaultRefreshToken: ''}),
  production: environment('production', {isOpen: false, enableRestrictions: true, defaultRefreshToken: ''}),
  qa1: environment('qa1', {isOpen: true}),
  qa2: environment('qa2', {isOpen: true}),
};

/** The environment that the build names, with the quotes and blanks that build tools leave around it. */
export function getBuildEnvironment(name = buildEnvironmentName): EnvironmentConfig {
  const cleaned = name.replace(/['"]/g, '').trim();
  return Object.hasOwn(environments, cleaned)
    ? environments[cleaned as EnvironmentName]
    : environments.production;
}

/** Asks the build, not the environment that a tester's link may have chosen. */
export const isProductionBuild = () => getBuildEnvironment().environment === Environments.production;
