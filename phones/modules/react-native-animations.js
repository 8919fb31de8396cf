/** react-native-worklets, react-native-reanimated and react-native-gesture-handler. */
module.exports = phone => ({
  modules: {
    WorkletsModule: phone.worklets,
    ReanimatedModule: phone.reanimated,
    RNGestureHandlerModule: {
      handleSetJSResponder() {},
      handleClearJSResponder() {},
      createGestureHandler() {},
      attachGestureHandler() {},
      updateGestureHandler() {},
      dropGestureHandler() {},
      flushOperations() {},
      install: () => true,
    },
  },
});
