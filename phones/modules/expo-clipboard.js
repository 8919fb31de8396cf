// Simulates expo-clipboard by recording the copied text as a system event.
module.exports = ({recordSystemEvent}) => ({
  modules: {
    ExpoClipboard: {
      async setStringAsync(text) {
        recordSystemEvent(`copies ${text}`);
        return true;
      },
    },
  },
});
