// Simulates expo-haptics by recording each vibration as a system event, such as `feels selection`
// for the function without a type.
module.exports = ({recordSystemEvent}) => {
  const recordFeedback = async type => recordSystemEvent(`feels ${type}`);
  return {
    modules: {
      ExpoHaptics: {
        impactAsync: recordFeedback,
        notificationAsync: recordFeedback,
        selectionAsync: () => recordFeedback('selection'),
        performHapticsAsync: recordFeedback,
      },
    },
  };
};
