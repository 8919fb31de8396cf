/** With react-native-safe-area-context, which says what the system's bars cover. */
module.exports = ({safeArea: insets, screen: {width, height}}) => {
  const metrics = {insets, frame: {x: 0, y: 0, width, height}};
  const screen = {
    appears(node, emit) {
      emit('topWillAppear');
      emit('topAppear');
    },
  };
  return {
    modules: {
      RNSModule: {},
      RNCSafeAreaContext: {getConstants: () => ({initialWindowMetrics: metrics})},
    },
    views: {RNSScreen: screen, RNSModalScreen: screen},
  };
};
