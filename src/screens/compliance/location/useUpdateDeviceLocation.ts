import {InternalEventTypes} from '@/constants/events';
import {internalEventEmitter} from '@/realtime';
import {useNetworkingService} from '@/services';
import {store, useAppDispatch} from '@/store';
import {setDeviceLocation} from '@/store/settings';
import {getLocationFromXPointToken} from '@/utils';

/**
 * Stores the device location from a location token. If the country or region has changed, also updates the location
 * header for requests and emits `deviceLocationChanged`.
 */
export function useUpdateDeviceLocation() {
  const networkingService = useNetworkingService();
  const dispatch = useAppDispatch();

  const updateDeviceLocation = ({xpointToken}: {xpointToken?: string}) => {
    const location = getLocationFromXPointToken({xpointToken});
    if (!location) return;
    const previousLocation = store.getState().settings.deviceLocation;
    dispatch(setDeviceLocation({location}));
    const isSameRegion =
      previousLocation?.country === location.country && previousLocation.region === location.region;
    if (isSameRegion) return;
    networkingService.setLocationHeader({location});
    internalEventEmitter.emit(InternalEventTypes.deviceLocationChanged, location);
  };
  return {updateDeviceLocation};
}
