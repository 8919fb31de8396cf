module.exports = () => ({
  modules: {ExpoImage: {prefetch: async () => true, configureCache() {}}},
  views: {
    ViewManagerAdapter_ExpoImage: {
      appears({props}, emit) {
        const [{uri: url = ''} = {}] = [props.source ?? []].flat();
        emit('topLoadStart');
        emit('topLoad', {cacheType: 'none', source: {url, width: 100, height: 100, mediaType: null}});
        emit('topDisplay');
      },
    },
  },
});
