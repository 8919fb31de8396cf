import {
  environments,
  getBuildEnvironment,
  isProductionBuild,
  type EnvironmentConfig,
} from '@/constants/environments';
import type {LaunchURL} from '@/services/LaunchService';
import {isSteerableBuild, isValidEnv} from '@/utils';

type EnvironmentChoice = {
  localConfig: EnvironmentConfig;
  /** Identifies the remote configuration to fetch. */
  query: {configId: string} | {tenantId: string; productId: string};
};

const getDefaultQuery = ({tenant, product}: EnvironmentConfig) => ({tenantId: tenant, productId: product});

/** Returns the environment of the build, unless a tester's launch link selects another one. */
export function chooseEnvironment(link: LaunchURL | undefined): EnvironmentChoice {
  const buildEnvironment = getBuildEnvironment();
  const linkedName = link?.query?.environment;
  const isTesterLink = link && isSteerableBuild(link, buildEnvironment.steerableBuildPrefix);
  if (!isTesterLink || !isValidEnv(linkedName, environments)) {
    return {localConfig: buildEnvironment, query: getDefaultQuery(buildEnvironment)};
  }
  const localConfig = environments[linkedName];
  const {configId} = link.query;
  return {localConfig, query: configId ? {configId} : getDefaultQuery(localConfig)};
}

/**
 * Returns the server that the link switches to, if the player must confirm the switch. Test builds switch without
 * asking.
 */
export function getNonDefaultServer(link: LaunchURL) {
  if (!isProductionBuild()) return undefined;
  const {localConfig, query} = chooseEnvironment(link);
  const isDefault = localConfig === getBuildEnvironment() && !('configId' in query);
  return isDefault ? undefined : localConfig;
}
