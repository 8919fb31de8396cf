module.exports = ({tell}) => ({
  modules: {
    RNCWebViewModule: {isFileUploadSupported: async () => true, shouldStartLoadWithLockIdentifier() {}},
  },
  views: {
    RNCWebView: {
      injectJavaScript: (node, emit, script) => tell(`runs in the page: ${script}`),
      requestFocus() {},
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
