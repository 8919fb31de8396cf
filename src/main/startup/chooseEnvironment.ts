import {
  environments,
  getBuildEnvironment,
  isProductionBuild,
  type EnvironmentConfig,
} from '@/constants/environments';
import type {LaunchURL} from '@/services/LaunchService';
import {isSteerableBuild, isValidEnv} from '@/utils';

type Choice = {
  localConfig: EnvironmentConfig;
  query: {configId: string} | {tenantId: string; productId: string};
};

const configurationOf = (localConfig: EnvironmentConfig) => ({
  tenantId: localConfig.tenant,
  productId: localConfig.product,
});

/** The environment that the client was built for, unless a tester's launch link names another one. */
export function chooseEnvironment(link: LaunchURL | undefined): Choice {
  const built = getBuildEnvironment();
  const named = link?.query?.environment;
  if (!link || !isSteerableBuild(link, built.steerableBuildPrefix) || !isValidEnv(named, environments)) {
    return {localConfig: built, query: configurationOf(built)};
  }
  const localConfig = environments[named];
  const {configId} = link.query;
  return {localConfig, query: configId ? {configId} : configurationOf(localConfig)};
}

/** The server that a link leads to, when players of a released client would not get there by themselves. */
export function getNonDefaultServer(link: LaunchURL) {
  const {localConfig, query} = chooseEnvironment(link);
  const isUsual = localConfig === getBuildEnvironment() && !('configId' in query);
  return isProductionBuild() && !isUsual ? localConfig : undefined;
}
