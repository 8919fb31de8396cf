const vm = require('node:vm');
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');

const {createContext} = vm;

/** Tests get a plain global object. That of a usual context asks Node.js for each name: `Math.max` takes 60 times as long. */
module.exports = class extends ReactNativeEnvironment {
  constructor(...input) {
    vm.createContext = () => createContext(vm.constants.DONT_CONTEXTIFY);
    super(...input);
    vm.createContext = createContext;
  }
};
