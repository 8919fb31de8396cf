module.exports = phone => {
  phone.networkState = () => ({
    type: phone.isOnline ? 'wifi' : 'none',
    isConnected: phone.isOnline,
    isInternetReachable: phone.isOnline,
    details: phone.isOnline ? {isConnectionExpensive: false, ssid: null, strength: 99} : null,
  });
  return {
    modules: {
      RNCNetInfo: {
        addListener() {},
        removeListeners() {},
        configure() {},
        getCurrentState: async () => phone.networkState(),
      },
    },
  };
};
