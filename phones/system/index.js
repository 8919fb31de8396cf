/**
 * Creates a simulated phone. This folder and `phones/modules` run in the app's JavaScript context, before the app's
 * bundle. They use Node.js only through `nodeApi`.
 *
 * All files share the returned `phone` object. The native modules in `phones/modules` use these members:
 * - `isIOS`, `screen`, `options` (how the test sets up the phone), and `deviceState` (data that outlives the app)
 * - `recordSystemEvent(text)` records an effect outside the app, such as an opened link, for tests to check
 * - `emitDeviceEvent(event, …)` sends an event to React Native's `DeviceEventEmitter`
 * - `later(task, delay)` runs a task on the app's JavaScript thread
 * - `showSystemDialog(result)` shows a system dialog, and resolves with `result` when it closes
 * - `showList(items, onChoose)` shows a native menu until the player chooses an item
 * - `createPermission(name, manifestEntries)` simulates a permission that the OS asks the player for
 */
module.exports = function createPhone(config) {
  const phone = {...config, isIOS: config.platform === 'ios', isOnline: config.options.isOnline ?? true};
  phone.appState = 'active';
  phone.setAppState = state => {
    phone.appState = state;
    phone.emitDeviceEvent('appStateDidChange', {app_state: state});
    if (state === 'active') phone.resumeTimers();
  };
  function emitWindowFocus(hasFocus) {
    if (!phone.isIOS) phone.emitDeviceEvent('appStateFocusChange', hasFocus);
  }
  phone.showSystemDialog = (result, duration = 100) =>
    new Promise(resolve => {
      emitWindowFocus(false);
      phone.setAppState(phone.isIOS ? 'inactive' : 'background');
      phone.later(() => {
        resolve(result);
        phone.setAppState('active');
        // Android returns focus to the window only after drawing it.
        phone.later(() => emitWindowFocus(true), 50);
      }, duration);
    });
  require('./permissions')(phone);
  require('./tasks')(phone);
  require('./views')(phone);
  require('./layout')(phone);
  require('./keyboard')(phone);
  require('./worklets')(phone);
  require('./modules')(phone);
  require('./touch')(phone);
  require('./player')(phone);
  return phone;
};
