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
  reportError,
  NoResponseError,
  withTimeout,
} from '@/utils';

import {useRequestLocationPermission} from './useRequestLocationPermission';
import {useSaveLocation} from './useSaveLocation';
import {useUpdateDeviceLocation} from './useUpdateDeviceLocation';

/** Timeout for location checks, in milliseconds. Locating a device can take a while. */
const locationTimeout = 30_000;

/** How far the device's clock is behind, in milliseconds. Without this correction, expired tokens could seem valid. */
let clockLag = 0;

/** Calculates `clockLag` from a location token that was just created. */
const getClockLag = (newToken?: string) => {
  const location = getLocationFromXPointToken({xpointToken: newToken});
  const createdAt = Date.parse(location?.timestamp ?? '');
  if (Number.isNaN(createdAt)) return 0;
  return Math.max(0, createdAt - Date.now());
};

let latestCheckId = 0;

const showLocationError = () =>
  showFailure(network.isOffline ? new NoResponseError() : {errorCode: 'localErrors.unableToGeolocate'});

type Options = {
  onSuccess?: (result: {xpointResult: XpointResult}) => void;
  onError?: () => void;
  /** Refreshes the stored location in the background, without prompting the player. */
  silent?: boolean;
};

/**
 * Checks whether the player is allowed to play for money at their current location. Every payment requires this check.
 *
 * `xpointCheck` shows errors itself. If the location service fails or another player signs in, it resolves without
 * calling `onSuccess` or `onError`.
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

  const xpointCheck = async ({onSuccess, onError, silent = false}: Options = {}) => {
    const checkId = ++latestCheckId;
    try {
      if (isInternalTester) {
        onSuccess?.({xpointResult: {status: CheckStatus.DENIED, errors: [], jwt: ''}});
        return;
      }
      if (!silent) setIsLoading(true);
      const xpointResult = await checkLocation(silent);
      if (!xpointResult) {
        onError?.();
        return;
      }
      if (xpointResult.status === CheckStatus.ALLOWED) {
        onSuccess?.({xpointResult});
        return;
      }
      if (silent) return;
      if (xpointResult.status === CheckStatus.DENIED) {
        if (isOpen()) openModalV2({screen: NAVIGATION_SCREENS.LOCATION.LOCATION_DENIED});
        onError?.();
        return;
      }
      if (isOpen()) showLocationError();
    } catch (cause) {
      reportError(cause);
      if (!isOpen() || cause instanceof PlayerChangedError) return;
      // Don't show the error of a silent check if a newer check has started. The newer one may have succeeded.
      const isSuperseded = silent && checkId < latestCheckId;
      if (!isSuperseded) showLocationError();
    } finally {
      if (!silent) setIsLoading(false);
    }
  };

  /** Returns undefined if the player doesn't allow the app to use their location. */
  const checkLocation = async (silent: boolean) => {
    const player = createPlayerGuard();
    const permission = await checkAndRequestPermission({showDeniedModal: true, silentCheck: silent});
    player.assertSignedIn();
    if (!permission && !silent) showLocationError();
    if (permission !== 'granted') return undefined;

    // Retry once, because even a brief network interruption makes the check fail.
    const resultWithRetry = locateDevice(player).catch(() => {
      player.assertSignedIn();
      return locateDevice(player);
    });
    const xpointResult = await withTimeout(resultWithRetry, locationTimeout);
    const {status, jwt} = xpointResult;
    updateDeviceLocation({xpointToken: jwt});
    if (status === CheckStatus.ALLOWED && jwt) {
      void saveLocation({xpointToken: jwt});
      dispatch(setXpointToken({xpointToken: jwt}));
    }
    return xpointResult;
  };

  const locateDevice = async (player: PlayerGuard) => {
    if (!selectPreparedXpoint(store.getState())) {
      await prepareXpoint();
      player.assertSignedIn();
      dispatch(setPreparedXpoint());
    }
    const token = selectXpointToken(store.getState());
    const threshold = configService.getValue('defaults.xpoint.threshold', 2000) + clockLag;
    const needsFreshLocation = isTokenExpired({token, threshold});
    const xpointResult = await xpoint.liteCheck(needsFreshLocation);
    player.assertSignedIn();
    if (needsFreshLocation) clockLag = getClockLag(xpointResult.jwt);
    return xpointResult;
  };

  const prepareXpoint = async () => {
    await xpoint.setSafetyNetKey(configService.getValue<string>('defaults.xpoint.safetyNetKey'));
    await xpoint.prepare(configService.getValue('defaults.xpoint.clientKey', baseConfig.xpointClientKey));
    await xpoint.login(getSignedInUserId() || ((await readDeviceInfo()).idfv ?? ''));
  };

  /** Returns the location token for a payment, or undefined if the check fails. Internal testers get an empty token. */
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
