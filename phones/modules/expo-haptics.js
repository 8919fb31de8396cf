module.exports = ({tell}) => {
  const feel = async kind => tell(`feels ${kind}`);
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
