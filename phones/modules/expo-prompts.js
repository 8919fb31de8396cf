/** Simulates the packages that show system dialogs: expo-store-review and expo-tracking-transparency. */
module.exports = phone => {
  // Only iOS has a usage description here, because the tracking dialog belongs to that platform.
  const trackingPermission = phone.createPermission('tracking', {ios: 'NSUserTrackingUsageDescription'});
  return {
    modules: {
      ExpoStoreReview: {
        isAvailableAsync: async () => true,
        async requestReview() {
          // Recorded before the dialog opens, so a test can wait for the event while the promise
          // is still pending.
          phone.recordSystemEvent('asks for a review');
          return phone.showSystemDialog();
        },
      },
      ExpoTrackingTransparency: {
        getAdvertisingId: () => '',
        getPermissionsAsync: trackingPermission.get,
        requestPermissionsAsync: trackingPermission.request,
      },
    },
  };
};
