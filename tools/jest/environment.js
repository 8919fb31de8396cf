const vm = require('node:vm');
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');

const {createContext} = vm;

/**
 * Cancels timers after the tests, and gives the tests an ordinary global object. In the contexts that Jest creates by
 * default, Node.js intercepts each access to a global variable, which makes `Math.max` 60 times slower.
 */
module.exports = class extends ReactNativeEnvironment {
  constructor(...args) {
    vm.createContext = () => createContext(vm.constants.DONT_CONTEXTIFY);
    super(...args);
    vm.createContext = createContext;
    this.trackTimers();
  }

  trackTimers() {
    const {setTimeout} = this.global;
    this.timers = [];
    this.global.setTimeout = (...args) => {
      const timer = setTimeout(...args);
      if (this.hasFinished) clearTimeout(timer);
      else this.timers.push(timer);
      return timer;
    };
  }

  /** Cancels the timers that are left. For example, the app retries some requests until they succeed. */
  async teardown() {
    this.hasFinished = true;
    this.timers.forEach(timer => clearTimeout(timer));
    await super.teardown();
  }
};
