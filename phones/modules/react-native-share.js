// Simulates the share dialog: `open` applies the image rules of the platform, records the message
// as a system event, then returns what `showSystemDialog` gives for a successful share.
module.exports = ({isIOS, nativeCapabilities, recordSystemEvent, crash, showSystemDialog}) => ({
  modules: {
    RNShare: {
      getConstants: () => ({}),
      isBase64File: async url => url.startsWith('data:'),
      async open({message, url, urls, useInternalStorage}) {
        // Only data URLs count as images. Missing entries and URLs of other kinds skip both checks
        // below.
        const hasImage = [url, ...(urls ?? [])].some(each => each?.startsWith('data:'));
        // By default, react-native-share saves images where other Android apps can't read them.
        if (hasImage && !isIOS && !useInternalStorage) {
          throw new Error('Uri.getScheme() on a null object reference');
        }
        const canSaveImages = nativeCapabilities.reasons.includes('NSPhotoLibraryAddUsageDescription');
        if (hasImage && isIOS && !canSaveImages) {
          crash('"Save Image" needs NSPhotoLibraryAddUsageDescription in Info.plist');
        }
        recordSystemEvent(`shares ${message}${hasImage ? ' with an image' : ''}`);
        return showSystemDialog({success: true, message: 'shared'});
      },
    },
  },
});
