module.exports = phone => {
  phone.networkState = () => ({
    type: phone.isOnline ? 'wifi' : 'none',
    isConnected: phone.isOnline,
    isInternetReachable: phone.isOnline,
    details: phone.isOnline ? {isConnectionExpensive: false, ssid: null, strength: 99} : null,
  });
  // Android begins to look when it is first asked.
  let hasLooked = phone.isIOS;
  const nothingKnown = {type: 'unknown', isConnected: false, isInternetReachable: false, details: {}};
  function look() {
    hasLooked = true;
    phone.emitDeviceEvent('netInfo.networkStatusDidChange', phone.networkState());
  }
  return {
    modules: {
      RNCNetInfo: {
        addListener() {},
        removeListeners() {},
        configure() {},
        async getCurrentState() {
          if (hasLooked) return phone.networkState();
          phone.later(look, 50);
          return nothingKnown;
        },
      },
    },
  };
};
