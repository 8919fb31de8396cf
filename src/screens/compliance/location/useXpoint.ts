import {useState} from 'react';

import {baseConfig} from '@/constants/edition';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure, useNavigation} from '@/navigation';
import {readDeviceInfo} from '@/platform/device';
import {CheckStatus, xpoint, type XpointResult} from '@/platform/location';
import {network} from '@/platform/network';
import {useIsInternalTester} from '@/screens/shared/useIsAdmin';
import {useConfigService} from '@/services';
import {
  createPlayerGuard,
  selectPreparedXpoint,
  selectXpointToken,
  getSignedInUserId,
  store,
  useAppDispatch,
  type PlayerGuard,
} from '@/store';
import {setPreparedXpoint, setXpointToken} from '@/store/ui';
import {
  getLocationFromXPointToken,
  isTokenExpired,
  PlayerChangedError,
  recordFailure,
  NoResponseError,
  withTimeout,
} from '@/utils';

import {useRequestLocationPermission} from './useRequestLocationPermission';
import {useSaveLocation} from './useSaveLocation';
import {useUpdateDeviceLocation} from './useUpdateDeviceLocation';

/** The service may take long to find a device, but nobody waits for ever. */
const PATIENCE = 30_000;

/** How far this phone's clock is behind, in milliseconds. Tokens tell: none was made in the future. */
let clockLag = 0;

const lagBehind = (token?: string) => {
  const madeAt = Date.parse(getLocationFromXPointToken({xpointToken: token})?.timestamp ?? '');
  return Math.max(0, madeAt - Date.now()) || 0;
};

/** How often somebody has wanted to know where the player is. */
let checks = 0;

/** Without a connection nobody can prove a place, and no support can help. */
const showUnableToGeolocate = () =>
  showFailure(network.isOffline ? new NoResponseError() : {errorCode: 'localErrors.unableToGeolocate'});

type Options = {
  onSuccess?: (answer: {xpointResult: XpointResult}) => void;
  onError?: () => void;
  /** Keeps what is known about the place fresh, without questions to the player. */
  silent?: boolean;
};

/**
 * The gate before every payment that proves where the player is. The promise resolves when the check has ended, and
 * perhaps neither callback has run: the service can't say, or somebody else has signed in. Players have been told why.
 */
export function useXpoint() {
  const configService = useConfigService();
  const isInternalTester = useIsInternalTester();
  const {checkAndRequestPermission} = useRequestLocationPermission();
  const {updateDeviceLocation} = useUpdateDeviceLocation();
  const {saveLocation} = useSaveLocation();
  const dispatch = useAppDispatch();
  const {isOpen} = useNavigation();
  const [isLoading, setIsLoading] = useState(false);

  const prepare = async () => {
    await xpoint.setSafetyNetKey(configService.getValue<string>('defaults.xpoint.safetyNetKey'));
    await xpoint.prepare(configService.getValue('defaults.xpoint.clientKey', baseConfig.xpointClientKey));
    await xpoint.login(getSignedInUserId() || ((await readDeviceInfo()).idfv ?? ''));
  };

  const find = async (player: PlayerGuard) => {
    if (!selectPreparedXpoint(store.getState())) {
      await prepare();
      player.assertSignedIn();
      dispatch(setPreparedXpoint());
    }
    const token = selectXpointToken(store.getState());
    const threshold = configService.getValue('defaults.xpoint.threshold', 2000) + clockLag;
    const needsFreshLocation = isTokenExpired({token, threshold});
    const xpointResult = await xpoint.liteCheck(needsFreshLocation);
    player.assertSignedIn();
    if (needsFreshLocation) clockLag = lagBehind(xpointResult.jwt);
    return xpointResult;
  };

  const check = async ({onSuccess, onError, silent = false}: Options) => {
    if (isInternalTester) {
      onSuccess?.({xpointResult: {status: CheckStatus.DENIED, errors: [], jwt: ''}});
      return;
    }
    const player = createPlayerGuard();
    if (!silent) setIsLoading(true);
    const permission = await checkAndRequestPermission({showDeniedModal: true, silentCheck: silent});
    player.assertSignedIn();
    if (permission !== 'granted') {
      if (!permission && !silent) showUnableToGeolocate();
      onError?.();
      return;
    }

    // The service fails with the networks that it goes over: nobody needs to know of one that got lost.
    const finding = find(player).catch(() => {
      player.assertSignedIn();
      return find(player);
    });
    const xpointResult = await withTimeout(finding, PATIENCE);
    if (!silent) setIsLoading(false);
    const {status, jwt} = xpointResult;
    updateDeviceLocation({xpointToken: jwt});
    if (status === CheckStatus.ALLOWED) {
      if (jwt) {
        void saveLocation({xpointToken: jwt});
        dispatch(setXpointToken({xpointToken: jwt}));
      }
      onSuccess?.({xpointResult});
      return;
    }
    if (silent) return;
    if (status === CheckStatus.DENIED) {
      if (isOpen()) openModalV2({screen: NAVIGATION_SCREENS.LOCATION.LOCATION_DENIED});
      onError?.();
    } else if (isOpen()) {
      showUnableToGeolocate();
    }
  };

  const xpointCheck = async (options: Options = {}) => {
    const number = ++checks;
    try {
      await check(options);
    } catch (cause) {
      recordFailure(cause);
      // Nobody waits for it who has left, or whose payment has asked again: that may have gone well by now.
      const isOver = !isOpen() || (options.silent && number < checks);
      if (!isOver && !(cause instanceof PlayerChangedError)) showUnableToGeolocate();
    } finally {
      if (!options.silent) setIsLoading(false);
    }
  };

  /** The token that a payment is sent with, which is empty for internal testers. Without one, the player has been told why. */
  const fetchLocationToken = async () => {
    let token: string | undefined;
    await xpointCheck({
      onSuccess: ({xpointResult}) => {
        token = xpointResult.jwt ?? selectXpointToken(store.getState());
      },
    });
    return token;
  };

  return {isLoading, xpointCheck, fetchLocationToken};
}
