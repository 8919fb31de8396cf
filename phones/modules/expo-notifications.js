module.exports = phone => {
  const {tell} = phone;
  const permission = phone.permission('notifications', {});
  return {
    modules: {
      ExpoNotificationPermissionsModule: {
        getPermissionsAsync: permission.get,
        requestPermissionsAsync: permission.request,
      },
      ExpoNotificationScheduler: {
        async scheduleNotificationAsync(id, {title}) {
          tell(`notice ${title}`);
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
