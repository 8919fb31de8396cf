module.exports = phone => {
  function load({props}, emit) {
    const page = {
      url: props.newSource?.uri,
      title: '',
      canGoBack: false,
      canGoForward: false,
      lockIdentifier: 0,
    };
    emit('topLoadingStart', {...page, loading: true});
    // A page that is given as text is there already.
    if (phone.isOnline || props.newSource?.html)
      emit('topLoadingFinish', {...page, loading: false, title: 'Page'});
    else emit('topLoadingError', {...page, loading: false, code: -1009, description: 'Offline'});
  }

  return {
    modules: {
      RNCWebViewModule: {isFileUploadSupported: async () => true, shouldStartLoadWithLockIdentifier() {}},
    },
    views: {
      RNCWebView: {
        appears: load,
        disappears: phone.fields.RNCWebView.disappears,
        reload: load,
        requestFocus() {},
        injectJavaScript(node, emit, script) {
          phone.tell(`runs in the page: ${script}`);
          if (script.includes('.blur()')) phone.fields.RNCWebView.blur(node);
        },
      },
    },
  };
};
