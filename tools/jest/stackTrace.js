/**
 * Whenever a native module is asked for, jest-expo looks through all callers for its package. It needs only their files,
 * and would read the source map of each for that.
 */
exports.getSync = () => {
  const {prepareStackTrace} = Error;
  Error.prepareStackTrace = (_, calls) => calls.map(call => ({fileName: call.getFileName() ?? ''}));
  const {stack} = new Error();
  Error.prepareStackTrace = prepareStackTrace;
  return stack;
};
