module.exports = ({recordSystemEvent}) => {
  const feel = async kind => recordSystemEvent(`feels ${kind}`);
  return {
    modules: {
      ExpoHaptics: {
        impactAsync: feel,
        notificationAsync: feel,
        selectionAsync: () => feel('selection'),
        performHapticsAsync: feel,
      },
    },
  };
};
