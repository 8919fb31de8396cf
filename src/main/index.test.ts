test('what fails while the client starts finds the crash reporter at work', () => {
  const report = jest.fn(() => jest.requireActual('@/platform/crashReports/sdk.ts'));
  jest.doMock('@/platform/crashReports/sdk', report);
  jest.doMock('react-native-gesture-handler', () => {
    throw new Error('broken');
  });
  expect(() => require('.')).toThrow('broken');
  expect(report).toHaveBeenCalled();
});
