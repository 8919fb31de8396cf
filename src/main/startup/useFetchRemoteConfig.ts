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
  launchURL?: LaunchURL;
  onSuccess?: (fetched: FetchedConfig) => void;
  /** The client is running with an earlier one, which a failure leaves as it is. */
  isUpdate?: boolean;
};

function storedLaunchURL(): LaunchURL | undefined {
  const stored = selectLaunchURL(store.getState());
  return stored ? JSON.parse(stored) : undefined;
}

/** Another environment knows nothing of the session and data of the last one. Tells whether that was left. */
function leaveLastEnvironment(environment: string) {
  const lastEnvironment = selectLastEnvironment(store.getState());
  if (!lastEnvironment || lastEnvironment === environment) return false;
  clearPlayerData();
  return true;
}

/** A late failure means nothing once a later request has succeeded. */
const startRequest = createRequestOrder();

/** Before the second and the third try, in milliseconds. */
const pauses = [300, 1000];
/** Who waits longer for an answer waits in vain, as a rule. */
const patience = 8000;

/** A single request gets lost easily, and without an answer the client can't start. */
async function askAgain<Answer>(ask: () => Promise<Answer>) {
  for (const pause of pauses) {
    try {
      return await withTimeout(ask(), patience);
    } catch {
      await sleep(pause);
    }
  }
  return ask();
}

/** Looks for a newer build of the client's logic; it has no say in whether the client starts. */
async function checkForUpdate({defaults}: RemoteConfig) {
  const deploymentKey = isAndroid() ? defaults?.codePush?.android : defaults?.codePush?.ios;
  if (!deploymentKey) return;
  await updates
    .synchronize({deploymentKey, installMode: 'onNextRestart', mandatoryInstallMode: 'immediately'})
    .catch(() => {});
}

/** Fetches the remote configuration and tells every service where its host is. */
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
    const hostOf = (type: ContentTypes, name: string) => {
      const url = defaults?.urls?.[type];
      if (!url) throw new Error(`No base URL found for ${name} in remote config`);
      return {url};
    };
    networkingService.setBaseURL(hostOf(ContentTypes.API, 'API'));
    store.dispatch(setAnonToken({anonToken: defaultToken}));
    store.dispatch(setLastEnvironment({environment}));
    walletService.setBaseURL(hostOf(ContentTypes.WALLET, 'Wallet Service'));
    paymentService.setBaseURL(hostOf(ContentTypes.PAYMENT, 'Payment Service'));
    clientBackendService.setBaseURL(hostOf(ContentTypes.CLIENT_BACKEND, 'Client Backend'));
    const sportsbookUrl = defaults?.urls?.[ContentTypes.SPORTS_BOOK];
    if (sportsbookUrl) sportsbookService.setBaseURL({url: sportsbookUrl});
    communicationService.setBaseURL(hostOf(ContentTypes.COMMUNICATION, 'Communication Service'));
  };

  const fetchAndConnect = async (localConfig: EnvironmentConfig, query: ConfigQuery) => {
    const {apiURL, defaultToken} = localConfig;
    const config = (await configService.getRemoteConfig(apiURL, defaultToken, query)) ?? {};
    connectServices(config, localConfig);
    return {config, localConfig};
  };

  const fetchRemoteConfig = async ({
    launchURL = storedLaunchURL(),
    onSuccess,
    isUpdate = false,
  }: Request): Promise<RequestResult> => {
    setIsLoading(true);
    const {localConfig, query} = chooseEnvironment(launchURL);
    const isElsewhere = leaveLastEnvironment(localConfig.environment);

    const turn = startRequest();
    let fetched: FetchedConfig;
    try {
      const fetchOnce = () => fetchAndConnect(localConfig, query);
      fetched = await (isUpdate ? fetchOnce() : askAgain(fetchOnce));
      turn.accept();
    } catch (cause) {
      if (turn.isStale()) return {};
      // Who has logged out meanwhile isn't torn from the page that is open since.
      if (isMounted.current && (!isUpdate || isElsewhere)) goToConfigFailure();
      return {error: toError(cause)};
    }
    // Only the configuration tells which of them are in use.
    if (isElsewhere) mmpService.clearUserId();
    onSuccess?.(fetched);
    setHasFetchedRemoteConfig(true);
    await checkForUpdate(fetched.config);
    return {};
  };

  return {fetchRemoteConfig, isLoading, hasFetchedRemoteConfig};
}
