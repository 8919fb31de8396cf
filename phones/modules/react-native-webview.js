module.exports = phone => {
  /** Functions that load the requested page once the app allows it, by the web view's tag. Only used on iOS. */
  const pendingLoads = new Map();

  function loadSource(node, emit) {
    const {uri: url = 'about:blank', html} = node.props.newSource ?? {};
    const page = {url, title: '', canGoBack: false, canGoForward: false, lockIdentifier: 0};
    const startLoading = () => {
      emit('topLoadingStart', {...page, loading: true});
      // Pages that are loaded from an HTML string don't need a connection.
      if (phone.isOnline || html) emit('topLoadingFinish', {...page, loading: false, title: 'Page'});
      else emit('topLoadingError', {...page, loading: false, code: -1009, description: 'Offline'});
    };
    if (!phone.isIOS) return startLoading();
    // iOS asks the app before each page load. Android asks only before the page opens another URL.
    pendingLoads.set(node.tag, startLoading);
    emit('topShouldStartLoadWithRequest', {
      ...page,
      isTopFrame: true,
      navigationType: 'other',
      lockIdentifier: node.tag,
    });
  }

  /** Reports missing props whose default values cause problems. */
  function checkDefaults({props}) {
    if (!phone.isIOS) {
      if (props.geolocationEnabled !== false) {
        phone.reportError(
          'On Android, any web page can read the location if the app has the permission. Set `geolocationEnabled={false}`.',
        );
      }
      if (typeof props.decelerationRate === 'string') phone.crash('String cannot be cast to Double');
      return;
    }
    if (!props.decelerationRate) {
      phone.reportError(
        'On iOS, web pages stop scrolling as soon as the finger is lifted. Set `decelerationRate`.',
      );
    }
    if (props.autoManageStatusBarEnabled !== false) {
      phone.reportError(
        'On iOS, each keyboard resets the status bar to the style that it had when the first web page opened. ' +
          'Set `autoManageStatusBarEnabled={false}`.',
      );
    }
  }

  return {
    modules: {
      RNCWebViewModule: {
        isFileUploadSupported: async () => true,
        shouldStartLoadWithLockIdentifier(isAllowed, lockIdentifier) {
          if (isAllowed) pendingLoads.get(lockIdentifier)?.();
          pendingLoads.delete(lockIdentifier);
        },
      },
    },
    views: {
      RNCWebView: {
        appears(node, emit) {
          checkDefaults(node);
          loadSource(node, emit);
        },
        disappears: phone.fields.RNCWebView.disappears,
        requestFocus() {},
        goBack: () => phone.recordSystemEvent('the page goes back'),
        injectJavaScript(node, emit, script) {
          phone.recordSystemEvent(`runs in the page: ${script}`);
          if (script.includes('.blur()')) phone.fields.RNCWebView.blur(node);
        },
      },
    },
  };
};
