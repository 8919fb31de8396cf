// Simulates expo-notifications. Scheduling records the title as a system event straight away, a
// channel is returned as it was passed in, and no earlier response from the player is reported.
module.exports = phone => {
  const {recordSystemEvent} = phone;
  const permission = phone.createPermission('notifications', {});
  return {
    modules: {
      ExpoNotificationPermissionsModule: {
        getPermissionsAsync: permission.get,
        requestPermissionsAsync: permission.request,
      },
      ExpoNotificationScheduler: {
        async scheduleNotificationAsync(id, {title}) {
          // Only the title is recorded, so tests can't tell notifications with equal titles apart.
          recordSystemEvent(`shows the notification ${title}`);
          return id;
        },
      },
      ExpoNotificationChannelManager: {
        setNotificationChannelAsync: async (id, channel) => ({id, ...channel}),
      },
      ExpoNotificationsEmitter: {
        getLastNotificationResponse: () => null,
        clearLastNotificationResponse() {},
      },
    },
  };
};
