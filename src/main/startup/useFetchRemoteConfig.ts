import {useState} from 'react';

import type {EnvironmentConfig} from '@/constants/environments';
import {ContentTypes} from '@/constants/remoteConfig';
import {goToConfigFailure} from '@/navigation';
import {updates} from '@/platform/updates';
import {clearPlayerData} from '@/screens/accounts/endSession';
import {
  useClientBackendService,
  useCommunicationService,
  useConfigService,
  useMMPService,
  useNetworkingService,
  usePaymentService,
  useSportsbookService,
  useWalletService,
} from '@/services';
import type {ConfigQuery} from '@/services/ConfigService';
import type {LaunchURL} from '@/services/LaunchService';
import type {RemoteConfig} from '@/services/records';
import {selectLastEnvironment, selectLaunchURL, store} from '@/store';
import {setAnonToken} from '@/store/authentication';
import {setLastEnvironment} from '@/store/settings';
import {
  createRequestOrder,
  toError,
  isAndroid,
  sleep,
  useIsMounted,
  withTimeout,
  type RequestResult,
} from '@/utils';

import {chooseEnvironment} from './chooseEnvironment';

export type FetchedConfig = {config: RemoteConfig; localConfig: EnvironmentConfig};

type Request = {
  /** Defaults to the link that launched the app. */
  launchURL?: LaunchURL;
  onSuccess?: (fetched: FetchedConfig) => void;
  /** Keeps the current configuration if the fetch fails. Set this if the app is already running. */
  isUpdate?: boolean;
};

function getStoredLaunchURL(): LaunchURL | undefined {
  const stored = selectLaunchURL(store.getState());
  return stored ? JSON.parse(stored) : undefined;
}

/** Clears the player's data when the environment changes, because each environment has its own accounts. */
function clearDataOfOtherEnvironment(environment: string) {
  const lastEnvironment = selectLastEnvironment(store.getState());
  if (!lastEnvironment || lastEnvironment === environment) return false;
  clearPlayerData();
  return true;
}

/** Used to ignore a failed request if a later one has succeeded. */
const startRequest = createRequestOrder();

/** Delays before the second and third attempts, in milliseconds. */
const retryDelays = [300, 1000];
/** Timeout in milliseconds. Doesn't apply to the last attempt. */
const responseTimeout = 8000;

async function fetchWithRetries<Response>(fetchOnce: () => Promise<Response>) {
  for (const delay of retryDelays) {
    try {
      return await withTimeout(fetchOnce(), responseTimeout);
    } catch {
      await sleep(delay);
    }
  }
  return fetchOnce();
}

/** Downloads an over-the-air update, if there is one. Ignores failures. */
async function downloadUpdate({defaults}: RemoteConfig) {
  const deploymentKey = isAndroid() ? defaults?.codePush?.android : defaults?.codePush?.ios;
  if (!deploymentKey) return;
  await updates
    .synchronize({deploymentKey, installMode: 'onNextRestart', mandatoryInstallMode: 'immediately'})
    .catch(() => {});
}

export function useFetchRemoteConfig() {
  const configService = useConfigService();
  const networkingService = useNetworkingService();
  const walletService = useWalletService();
  const paymentService = usePaymentService();
  const clientBackendService = useClientBackendService();
  const sportsbookService = useSportsbookService();
  const communicationService = useCommunicationService();
  const mmpService = useMMPService();
  const isMounted = useIsMounted();
  const [isLoading, setIsLoading] = useState(false);
  const [hasFetchedRemoteConfig, setHasFetchedRemoteConfig] = useState(false);

  const connectServices = ({defaults}: RemoteConfig, {defaultToken, environment}: EnvironmentConfig) => {
    const getBaseURL = (type: ContentTypes, name: string) => {
      const url = defaults?.urls?.[type];
      if (!url) throw new Error(`No base URL found for ${name} in remote config`);
      return {url};
    };
    networkingService.setBaseURL(getBaseURL(ContentTypes.API, 'API'));
    store.dispatch(setAnonToken({anonToken: defaultToken}));
    store.dispatch(setLastEnvironment({environment}));
    walletService.setBaseURL(getBaseURL(ContentTypes.WALLET, 'Wallet Service'));
    paymentService.setBaseURL(getBaseURL(ContentTypes.PAYMENT, 'Payment Service'));
    clientBackendService.setBaseURL(getBaseURL(ContentTypes.CLIENT_BACKEND, 'Client Backend'));
    const sportsbookUrl = defaults?.urls?.[ContentTypes.SPORTS_BOOK];
    if (sportsbookUrl) sportsbookService.setBaseURL({url: sportsbookUrl});
    communicationService.setBaseURL(getBaseURL(ContentTypes.COMMUNICATION, 'Communication Service'));
  };

  const fetchAndConnect = async (localConfig: EnvironmentConfig, query: ConfigQuery) => {
    const {apiURL, defaultToken} = localConfig;
    const config = (await configService.getRemoteConfig(apiURL, defaultToken, query)) ?? {};
    connectServices(config, localConfig);
    return {config, localConfig};
  };

  /** Shows an error screen if the fetch fails and there is no previous configuration. */
  const fetchRemoteConfig = async ({
    launchURL = getStoredLaunchURL(),
    onSuccess,
    isUpdate = false,
  }: Request): Promise<RequestResult> => {
    setIsLoading(true);
    const {localConfig, query} = chooseEnvironment(launchURL);
    const hasEnvironmentChanged = clearDataOfOtherEnvironment(localConfig.environment);

    const request = startRequest();
    let fetched: FetchedConfig;
    try {
      const fetchOnce = () => fetchAndConnect(localConfig, query);
      fetched = await (isUpdate ? fetchOnce() : fetchWithRetries(fetchOnce));
      request.accept();
    } catch (cause) {
      if (request.isStale()) return {};
      // Without a previous configuration for this environment, the app can't continue.
      const isConfigMissing = !isUpdate || hasEnvironmentChanged;
      // If the component has unmounted, for example after a logout, the player is already on another screen.
      if (isConfigMissing && isMounted.current) goToConfigFailure();
      return {error: toError(cause)};
    }
    // The new configuration may activate an SDK that still has the previous player's ID.
    if (hasEnvironmentChanged) mmpService.clearUserId();
    onSuccess?.(fetched);
    setHasFetchedRemoteConfig(true);
    await downloadUpdate(fetched.config);
    return {};
  };

  return {
    fetchRemoteConfig,
    /** Stays true after the first fetch has started, so that callers can check it to fetch only once. */
    isLoading,
    hasFetchedRemoteConfig,
  };
}
