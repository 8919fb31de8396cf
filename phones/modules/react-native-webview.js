module.exports = () => ({
  modules: {
    RNCWebViewModule: {isFileUploadSupported: async () => true, shouldStartLoadWithLockIdentifier() {}},
  },
  views: {
    RNCWebView: {
      appears({props}, emit) {
        const page = {
          url: props.newSource?.uri,
          title: '',
          canGoBack: false,
          canGoForward: false,
          lockIdentifier: 0,
        };
        emit('topLoadingStart', {...page, loading: true});
        emit('topLoadingFinish', {...page, loading: false, title: 'Page'});
      },
    },
  },
});
