/** Simulates expo-location with the location from the test's options. By default, the phone is in Manhattan. */
module.exports = phone => {
  const {isIOS, options, deviceState, later} = phone;
  const permission = phone.createPermission('location', {
    ios: 'NSLocationWhenInUseUsageDescription',
    android: 'android.permission.ACCESS_FINE_LOCATION',
  });

  // Limits the simulated lock to one request, so that the next one reaches `permission.request`.
  let hasLockedPhone = false;
  /**
   * Requests the permission. If the player locks the iPhone while the dialog is open, the promise never settles,
   * because expo-location waits until the permission changes.
   */
  function requestPermission() {
    const locksPhone = isIOS && !hasLockedPhone && options.dismissedPrompts?.includes('location');
    if (!locksPhone) return permission.request();
    hasLockedPhone = true;
    phone.recordSystemEvent('asks for location');
    // The dialog is still shown, but its outcome is ignored. The app only gets the promise below.
    void phone.showSystemDialog();
    return new Promise(() => {});
  }

  // A grant in the device state overrides a denial in the options. With `deniedPermissions:
  // ['exact location']`, the answer is false until that name is in `deviceState.permissions`.
  const isAllowed = name => !options.deniedPermissions?.includes(name) || deviceState.permissions.has(name);

  /** Adds the accuracy and, on iOS, the scope of the permission to a response. */
  async function withAccuracy(permissionPromise) {
    // The accuracy is read after the answer has arrived, so it reflects what is allowed at that
    // moment and not when the request began.
    const response = await permissionPromise;
    const isExact = isAllowed('exact location');
    if (!isIOS) {
      const accuracy = isExact ? 'fine' : 'coarse';
      // A granted but approximate location gives `coarse`, and a denied one gives `none` even if
      // the exact location is allowed.
      return {...response, android: {accuracy: response.granted ? accuracy : 'none'}};
    }
    const details = {
      scope: response.granted ? 'whenInUse' : 'none',
      accuracy: isExact ? 'full' : 'reduced',
    };
    // iOS gets the details twice, at the top level and under `ios`. Unlike on Android, the
    // accuracy stays `full` or `reduced` when the permission is denied.
    return {...response, ...details, ios: details};
  }

  const areServicesEnabled = () => isAllowed('location services');

  async function getPosition() {
    // Checked before the services, so this error wins when both are missing.
    if (!(await permission.get()).granted) throw new Error('Not authorized to use location services');
    if (!areServicesEnabled()) {
      throw new Error('Location request failed due to unsatisfied device settings');
    }
    const {latitude, longitude} = options.location ?? {latitude: 40.7549, longitude: -73.984};
    const coords = {
      latitude,
      longitude,
      altitude: 10,
      accuracy: 5,
      altitudeAccuracy: 5,
      heading: -1,
      speed: 0,
    };
    // Spreading `false` adds nothing, so `mocked` is absent on iOS.
    return {coords, timestamp: Date.now(), ...(!isIOS && {mocked: false})};
  }

  // Watches that the app hasn't removed. An id is added only once a position was obtained, and it
  // is checked again before the delayed event, so a watch removed in the meantime stays silent.
  // Each watch reports one location.
  const activeWatches = new Set();
  return {
    modules: {
      ExpoLocation: {
        getForegroundPermissionsAsync: () => withAccuracy(permission.get()),
        requestForegroundPermissionsAsync: () => withAccuracy(requestPermission()),
        hasServicesEnabledAsync: async () => areServicesEnabled(),
        getProviderStatusAsync: async () => ({
          locationServicesEnabled: areServicesEnabled(),
          backgroundModeEnabled: true,
        }),
        getCurrentPositionAsync: getPosition,
        getLastKnownPositionAsync: getPosition,
        async watchPositionImplAsync(watchId) {
          const location = await getPosition();
          activeWatches.add(watchId);
          later(() => {
            if (!activeWatches.has(watchId)) return;
            phone.expoEvents.get('ExpoLocation').emit('Expo.locationChanged', {watchId, location});
          });
        },
        async removeWatchAsync(watchId) {
          activeWatches.delete(watchId);
        },
      },
    },
  };
};
