// Simulates expo-image without loading anything: prefetching succeeds, and a view that appears
// reports the start, the load and the display in that order.
module.exports = ({isIOS, reportError}) => ({
  modules: {ExpoImage: {prefetch: async () => true, configureCache() {}}},
  views: {
    ViewManagerAdapter_ExpoImage: {
      appears({props}, emit) {
        // Accepts one source, an array or none. An empty or missing source ends up as the URL ''.
        const [{uri: url = ''} = {}] = [props.source ?? []].flat();
        if (!url && !isIOS && props.placeholder?.length) {
          reportError('On Android, an image with a placeholder but no source calls `onError`');
        }
        emit('topLoadStart');
        emit('topLoad', {cacheType: 'none', source: {url, width: 100, height: 100, mediaType: null}});
        emit('topDisplay');
      },
    },
  },
});
