const vm = require('node:vm');
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');

const {createContext} = vm;

/**
 * Gives tests an ordinary global object. In the contexts that Jest creates by default, Node.js intercepts each access
 * to a global variable, which makes `Math.max` 60 times slower.
 */
module.exports = class extends ReactNativeEnvironment {
  constructor(...args) {
    vm.createContext = () => createContext(vm.constants.DONT_CONTEXTIFY);
    super(...args);
    vm.createContext = createContext;
  }
};
