import {InternalEventTypes} from '@/constants/events';
import {internalEventEmitter} from '@/realtime';
import {useNetworkingService} from '@/services';
import {store, useAppDispatch} from '@/store';
import {setDeviceLocation} from '@/store/settings';
import {getLocationFromXPointToken} from '@/utils';

/** Keeps where the device is, as location tokens tell it, and tells the servers and the lobby when it has moved. */
export function useUpdateDeviceLocation() {
  const networkingService = useNetworkingService();
  const dispatch = useAppDispatch();

  const updateDeviceLocation = ({xpointToken}: {xpointToken?: string}) => {
    const location = getLocationFromXPointToken({xpointToken});
    if (!location) return;
    const known = store.getState().settings.deviceLocation;
    dispatch(setDeviceLocation({location}));
    if (known?.country === location.country && known.region === location.region) return;
    networkingService.setLocationHeader({location});
    internalEventEmitter.emit(InternalEventTypes.deviceLocationChanged, location);
  };
  return {updateDeviceLocation};
}
