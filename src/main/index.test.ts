// Makes an early import of the entry module throw, and checks that the crash reporter's SDK was
// loaded before that.
test('the crash reporter loads before any module that can fail at startup', () => {
  const loadCrashReporter = jest.fn(() => jest.requireActual('@/platform/crashReports/sdk.ts'));
  // Unlike `jest.mock`, `doMock` isn't hoisted, so the factory can use the local variable.
  jest.doMock('@/platform/crashReports/sdk', loadCrashReporter);
  jest.doMock('react-native-gesture-handler', () => {
    throw new Error('broken');
  });
  expect(() => require('.')).toThrow('broken');
  expect(loadCrashReporter).toHaveBeenCalled();
});
