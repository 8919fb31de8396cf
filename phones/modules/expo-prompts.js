/** What the system asks the player: expo-store-review and expo-tracking-transparency. */
module.exports = phone => {
  const tracking = phone.createPermission('tracking', {ios: 'NSUserTrackingUsageDescription'});
  return {
    modules: {
      ExpoStoreReview: {
        isAvailableAsync: async () => true,
        async requestReview() {
          phone.recordSystemEvent('asks for a review');
          return phone.showSystemDialog();
        },
      },
      ExpoTrackingTransparency: {
        getAdvertisingId: () => '',
        getPermissionsAsync: tracking.get,
        requestPermissionsAsync: tracking.request,
      },
    },
  };
};
