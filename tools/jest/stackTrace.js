/**
 * Replaces `getSync` of the package `stacktrace-js`. jest-expo calls it for each requested native module, to find the
 * package of the module. jest-expo needs only the file names, but `stacktrace-js` would also read the source map of
 * each file.
 */
exports.getSync = () => {
  const {prepareStackTrace} = Error;
  Error.prepareStackTrace = (_, callSites) =>
    callSites.map(callSite => ({fileName: callSite.getFileName() ?? ''}));
  const {stack} = new Error();
  Error.prepareStackTrace = prepareStackTrace;
  return stack;
};
