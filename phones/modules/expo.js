/** Expo's own fetch, whose answers arrive in pieces, and what is as good as done on a phone. */
module.exports = phone => {
  const bytesOf = base64 => Uint8Array.from(atob(base64), character => character.charCodeAt(0));
  function join(pieces) {
    const whole = new Uint8Array(pieces.reduce((sum, {length}) => sum + length, 0));
    pieces.reduce((place, piece) => {
      whole.set(piece, place);
      return place + piece.length;
    }, 0);
    return whole;
  }

  return {
    modules: {
      ExpoFetchModule: {
        /** Goes through the states initialized, received, streaming and completed. */
        NativeResponse: class extends phone.SharedObject {
          status = -1;
          statusText = '';
          url = '';
          redirected = false;
          bodyUsed = false;
          _rawHeaders = [];
          state = 'initialized';
          pieces = [];
          completed = new Promise(resolve => {
            this.complete = resolve;
          });
          async startStreaming() {
            const received = join(this.pieces);
            if (this.state === 'completed') return received;
            this.state = 'streaming';
            this.emit('didReceiveResponseData', received);
            return null;
          }
          async cancelStreaming() {
            this.state = 'canceled';
          }
          async arrayBuffer() {
            await this.completed;
            return join(this.pieces).buffer;
          }
          async text() {
            return phone.nodeApi.decode(await this.arrayBuffer());
          }
        },
        NativeRequest: class {
          constructor(response) {
            this.response = response;
          }
          start(url, {headers = [], method = 'GET', credentials}, body) {
            if (credentials !== 'omit') phone.reportError(`Cookies go with ${url}`);
            const {response} = this;
            const data = body && {base64: btoa(String.fromCharCode(...body))};
            const request = {
              method,
              url,
              headers: Object.fromEntries(headers),
              data,
              isOnline: phone.isOnline,
            };
            return new Promise((resolve, reject) => {
              this.fail = message => {
                if (response.state === 'streaming') response.emit('didFailWithError', message);
                response.state = 'failed';
                reject(new Error(message));
              };
              this.request = phone.nodeApi.send(request, {
                response: (status, received) =>
                  phone.later(() => {
                    Object.assign(response, {status, url, _rawHeaders: Object.entries(JSON.parse(received))});
                    response.state = 'received';
                    resolve();
                  }),
                piece: base64 =>
                  phone.later(() => {
                    const piece = bytesOf(base64);
                    if (response.state === 'streaming') response.emit('didReceiveResponseData', piece);
                    else response.pieces.push(piece);
                  }),
                end: (_, error) =>
                  phone.later(() => {
                    if (error) return this.fail(error);
                    if (response.state === 'streaming') response.emit('didComplete');
                    response.state = 'completed';
                    response.complete();
                  }),
              });
            });
          }
          async cancel() {
            phone.nodeApi.abort(this.request);
            this.fail('Request has been canceled');
          }
        },
      },
      ExpoAsset: {downloadAsync: async url => url},
      ExpoFontLoader: {getLoadedFonts: () => [], loadAsync: async () => {}},
      ExpoKeepAwake: {activate: async () => {}, deactivate: async () => {}},
      ExpoSplashScreen: {
        setOptions() {},
        hide: () => {},
        hideAsync: async () => {},
        preventAutoHideAsync: async () => true,
        internalPreventAutoHideAsync: async () => true,
        internalMaybeHideAsync: async () => {},
      },
    },
  };
};
