module.exports = ({isIOS, nativeCapabilities, recordSystemEvent, crash, showSystemDialog}) => ({
  modules: {
    RNShare: {
      getConstants: () => ({}),
      isBase64File: async url => url.startsWith('data:'),
      async open({message, url, urls, useInternalStorage}) {
        const picture = [url, ...(urls ?? [])].find(one => one?.startsWith('data:'));
        // Other apps don't reach the external cache, where Android puts pictures unless told otherwise.
        if (picture && !isIOS && !useInternalStorage)
          throw new Error('Uri.getScheme() on a null object reference');
        if (picture && isIOS && !nativeCapabilities.reasons.includes('NSPhotoLibraryAddUsageDescription')) {
          crash('"Save Image" needs NSPhotoLibraryAddUsageDescription in Info.plist');
        }
        recordSystemEvent(`shares ${message}${picture ? ' with a picture' : ''}`);
        return showSystemDialog({success: true, message: 'shared'});
      },
    },
  },
});
