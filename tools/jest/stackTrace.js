/**
 * Replaces `getSync` from the `stacktrace-js` package, which jest-expo calls for each native module. jest-expo needs
 * only the file names, but the original function also reads the source map of each file.
 */
exports.getSync = () => {
  const {prepareStackTrace} = Error;
  Error.prepareStackTrace = (_, callSites) =>
    callSites.map(callSite => ({fileName: callSite.getFileName() ?? ''}));
  const {stack} = new Error();
  Error.prepareStackTrace = prepareStackTrace;
  return stack;
};
