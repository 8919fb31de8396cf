module.exports = phone => {
  /** What iPhones do once the client has said whether a page may be loaded. */
  const decisions = new Map();

  function load(node, emit) {
    const {uri: url = 'about:blank', html} = node.props.newSource ?? {};
    const page = {url, title: '', canGoBack: false, canGoForward: false, lockIdentifier: 0};
    const begin = () => {
      emit('topLoadingStart', {...page, loading: true});
      // A page that is given as text is there already.
      if (phone.isOnline || html) emit('topLoadingFinish', {...page, loading: false, title: 'Page'});
      else emit('topLoadingError', {...page, loading: false, code: -1009, description: 'Offline'});
    };
    if (!phone.isIOS) return begin();
    // Android asks only where a page leads to, iPhones also where the client does.
    decisions.set(node.tag, begin);
    emit('topShouldStartLoadWithRequest', {
      ...page,
      isTopFrame: true,
      navigationType: 'other',
      lockIdentifier: node.tag,
    });
  }

  /** What phones do unless they are told otherwise. */
  function checkDefaults({props}) {
    if (!phone.isIOS) {
      if (props.geolocationEnabled !== false) {
        phone.reportError('Android tells any web page where the player is, once the client may know it');
      }
      if (typeof props.decelerationRate === 'string') phone.crash('String cannot be cast to Double');
      return;
    }
    if (!props.decelerationRate)
      phone.reportError('A web page stands still as soon as the finger lets go of it');
    if (props.autoManageStatusBarEnabled !== false) {
      phone.reportError('Each keyboard turns the status bar to what it was when the first web page opened');
    }
  }

  return {
    modules: {
      RNCWebViewModule: {
        isFileUploadSupported: async () => true,
        shouldStartLoadWithLockIdentifier(isAllowed, lockIdentifier) {
          if (isAllowed) decisions.get(lockIdentifier)?.();
          decisions.delete(lockIdentifier);
        },
      },
    },
    views: {
      RNCWebView: {
        appears(node, emit) {
          checkDefaults(node);
          load(node, emit);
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
