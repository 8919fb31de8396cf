module.exports = ({tell}) => ({
  modules: {
    ExpoClipboard: {
      async setStringAsync(text) {
        tell(`copies ${text}`);
        return true;
      },
    },
  },
});
