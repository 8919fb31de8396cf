// Each capture resolves to the same fixed image, whatever view is passed.
module.exports = () => ({
  modules: {RNViewShot: {captureRef: async () => 'data:image/png;base64,iVBORw0KGgo=', releaseCapture() {}}},
});
