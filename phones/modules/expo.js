/** Simulates `expo/fetch`, which can stream responses, and small modules whose functions always succeed. */
module.exports = phone => {
  // `atob` returns one character per byte, so the character codes are the bytes.
  const decodeBase64 = base64 => Uint8Array.from(atob(base64), character => character.charCodeAt(0));

  function concatenate(chunks) {
    // A typed array can't grow, so the total is computed first. Chunks of 3 and 2 bytes give 5
    // bytes, with the second chunk at offset 3. No chunks give an empty array.
    const bytes = new Uint8Array(chunks.reduce((sum, {length}) => sum + length, 0));
    let offset = 0;
    for (const chunk of chunks) {
      bytes.set(chunk, offset);
      offset += chunk.length;
    }
    return bytes;
  }

  return {
    modules: {
      ExpoFetchModule: {
        /** `state` is `initialized`, `received`, `streaming`, `completed`, `canceled`, or `failed`. */
        NativeResponse: class extends phone.SharedObject {
          status = -1;
          statusText = '';
          url = '';
          redirected = false;
          bodyUsed = false;
          _rawHeaders = [];
          state = 'initialized';
          /** Chunks that arrived before the app started to stream the response. */
          chunks = [];
          /**
           * Settled from outside: the request calls `complete` when the response ends, which lets
           * `arrayBuffer` and `text` wait for the whole body.
           */
          completed = new Promise(resolve => {
            this.complete = resolve;
          });
          async startStreaming() {
            // A response that has already ended is returned whole. Otherwise the kept chunks go
            // out as the first event, and null tells the app to expect more. Nothing is awaited in
            // between, so no chunk can overtake them.
            const receivedBytes = concatenate(this.chunks);
            if (this.state === 'completed') return receivedBytes;
            this.state = 'streaming';
            this.emit('didReceiveResponseData', receivedBytes);
            return null;
          }
          async cancelStreaming() {
            this.state = 'canceled';
          }
          async arrayBuffer() {
            await this.completed;
            return concatenate(this.chunks).buffer;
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
            // Any value other than `omit` is reported, including a missing one.
            if (credentials !== 'omit') phone.reportError(`The request to ${url} includes cookies`);
            const {response} = this;
            // The body consists of bytes, which base64 carries as text.
            const data = body && {base64: btoa(String.fromCharCode(...body))};
            const request = {
              method,
              url,
              headers: Object.fromEntries(headers),
              data,
              isOnline: phone.isOnline,
            };
            return new Promise((resolve, reject) => {
              // Kept on the instance so that `cancel` can use it too. Once the headers have
              // arrived, the promise is resolved and `reject` has no effect, so a streaming app
              // learns of the failure from the event. The state is therefore checked before it is
              // overwritten.
              this.fail = message => {
                if (response.state === 'streaming') response.emit('didFailWithError', message);
                response.state = 'failed';
                reject(new Error(message));
              };
              this.request = phone.nodeApi.send(request, {
                // The promise resolves with the headers alone, and the body follows in chunks. The
                // response is filled in first because the app may read it as soon as the promise
                // resolves.
                response: (status, responseHeaders) =>
                  phone.later(() => {
                    const _rawHeaders = Object.entries(JSON.parse(responseHeaders));
                    Object.assign(response, {status, url, _rawHeaders});
                    response.state = 'received';
                    resolve();
                  }),
                chunk: base64 =>
                  phone.later(() => {
                    const chunk = decodeBase64(base64);
                    // A chunk is either emitted or kept, never both, so `startStreaming` can hand
                    // over the kept ones without repeating any.
                    if (response.state === 'streaming') response.emit('didReceiveResponseData', chunk);
                    else response.chunks.push(chunk);
                  }),
                end: (_, error) =>
                  phone.later(() => {
                    if (error) return this.fail(error);
                    // Has to come before the state changes. An app that isn't streaming gets no
                    // event and relies on `complete` or on the state.
                    if (response.state === 'streaming') response.emit('didComplete');
                    response.state = 'completed';
                    response.complete();
                  }),
              });
            });
          }
          /**
           * Needs an earlier `start`, which sets both `request` and `fail`. Aborting alone
           * wouldn't reject a promise that is still pending, so `fail` does that here.
           */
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
