/** The phone is where the test's `place` says, in the middle of Manhattan without one. */
module.exports = phone => {
  const {isIOS, options, deviceState, later} = phone;
  const permission = phone.createPermission('location', {
    ios: 'NSLocationWhenInUseUsageDescription',
    android: 'android.permission.ACCESS_FINE_LOCATION',
  });
  /**
   * Who locks an iPhone takes its question away. The package only hears of a permission that changes, so it never answers;
   * the next request takes the place of that one.
   */
  let wasLocked = false;
  function request() {
    if (!isIOS || wasLocked || !options.dismissedPrompts?.includes('location')) return permission.request();
    wasLocked = true;
    phone.recordSystemEvent('asks for location');
    void phone.showSystemDialog();
    return new Promise(() => {});
  }
  const isExact = () =>
    !options.deniedPermissions?.includes('exact location') || deviceState.permissions.has('exact location');
  async function withDetails(answer) {
    const permitted = await answer;
    const known = isExact() ? 'fine' : 'coarse';
    if (!isIOS) return {...permitted, android: {accuracy: permitted.granted ? known : 'none'}};
    const details = {
      scope: permitted.granted ? 'whenInUse' : 'none',
      accuracy: isExact() ? 'full' : 'reduced',
    };
    return {...permitted, ...details, ios: details};
  }
  const isOn = () =>
    !options.deniedPermissions?.includes('location services') ||
    deviceState.permissions.has('location services');
  async function locate() {
    if (!(await permission.get()).granted) throw new Error('Not authorized to use location services');
    if (!isOn()) throw new Error('Location request failed due to unsatisfied device settings');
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
    return {coords, timestamp: Date.now(), ...(!isIOS && {mocked: false})};
  }
  const watches = new Set();
  return {
    modules: {
      ExpoLocation: {
        getForegroundPermissionsAsync: () => withDetails(permission.get()),
        requestForegroundPermissionsAsync: () => withDetails(request()),
        hasServicesEnabledAsync: async () => isOn(),
        getProviderStatusAsync: async () => ({locationServicesEnabled: isOn(), backgroundModeEnabled: true}),
        getCurrentPositionAsync: locate,
        getLastKnownPositionAsync: locate,
        async watchPositionImplAsync(watchId) {
          const location = await locate();
          watches.add(watchId);
          const tell = () =>
            watches.has(watchId) &&
            phone.expoEvents.get('ExpoLocation').emit('Expo.locationChanged', {watchId, location});
          later(tell);
        },
        async removeWatchAsync(watchId) {
          watches.delete(watchId);
        },
      },
    },
  };
};
