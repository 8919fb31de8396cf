// Simulates the network state module. The state is derived from `phone.isOnline` at each call, and
// `phone.networkState` shares the same function with other code. On Android, the first query gets
// an unknown state and the real one follows as an event.
module.exports = phone => {
  phone.networkState = () => ({
    type: phone.isOnline ? 'wifi' : 'none',
    isConnected: phone.isOnline,
    isInternetReachable: phone.isOnline,
    details: phone.isOnline ? {isConnectionExpensive: false, ssid: null, strength: 99} : null,
  });
  const unknownState = {type: 'unknown', isConnected: false, isInternetReachable: false, details: {}};
  // Android detects the network state only after the app first asks for it.
  let isDetected = phone.isIOS;
  function detectNetworkState() {
    isDetected = true;
    phone.emitDeviceEvent('netInfo.networkStatusDidChange', phone.networkState());
  }
  return {
    modules: {
      RNCNetInfo: {
        addListener() {},
        removeListeners() {},
        configure() {},
        async getCurrentState() {
          if (isDetected) return phone.networkState();
          // Queries made before this runs also get the unknown state, and each schedules its own
          // event.
          phone.later(detectNetworkState, 50);
          return unknownState;
        },
      },
    },
  };
};
