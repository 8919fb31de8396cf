/**
 * Stands in for the native half of the phone builds. This folder and `phones/modules` run inside the client's own
 * JavaScript world, before its bundle; `nodeApi` is their way to Node.js.
 *
 * `phone` is what they share. The models of native modules use of it:
 * - `isIOS`, `screen`, `options` (what the test wants the phone to be like) and `deviceState` (what outlives the client)
 * - `recordSystemEvent(text)`: something that the player or another app notices, for tests to expect
 * - `emitDeviceEvent(event, …)`: tells the client of what happens on the device
 * - `later(task, delay)`, and `showSystemDialog(answer)` for what the system shows over the client until it is answered
 * - `showList(items, answer)`: a list that the system shows until one is chosen
 * - `permission(name, entries)`: one that the system asks the player for
 */
module.exports = function createPhone(given) {
  const phone = {...given, isIOS: given.platform === 'ios', isOnline: given.options.isOnline ?? true};
  phone.appState = 'active';
  phone.setAppState = state => {
    phone.appState = state;
    phone.emitDeviceEvent('appStateDidChange', {app_state: state});
    if (state === 'active') phone.releaseTimers();
  };
  const setFocus = hasFocus => !phone.isIOS && phone.emitDeviceEvent('appStateFocusChange', hasFocus);
  phone.showSystemDialog = (answer, time = 100) =>
    new Promise(resolve => {
      setFocus(false);
      phone.setAppState(phone.isIOS ? 'inactive' : 'background');
      phone.later(() => {
        resolve(answer);
        phone.setAppState('active');
        // Android's window has the focus again only once it is drawn.
        phone.later(() => setFocus(true), 50);
      }, time);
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
