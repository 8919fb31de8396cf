/** From the player's photo to a file that can be sent: expo-image-picker, expo-image-manipulator and expo-file-system. */
module.exports = phone => {
  const {recordSystemEvent} = phone;
  const camera = phone.createPermission('camera', {
    ios: 'NSCameraUsageDescription',
    // The package's own manifest declares it on Android.
  });
  const files = new Set();
  const write = name => {
    const uri = `file:///cache/${files.size}-${name}`;
    files.add(uri);
    return uri;
  };
  const pick = place => () => {
    recordSystemEvent(`shows the ${place}`);
    const photo = {width: 600, height: 801, type: 'image', fileName: 'photo.jpeg', mimeType: 'image/jpeg'};
    return phone.showSystemDialog({canceled: false, assets: [{...photo, uri: write('photo.jpeg')}]});
  };
  return {
    modules: {
      ExponentImagePicker: {
        getCameraPermissionsAsync: camera.get,
        requestCameraPermissionsAsync: camera.request,
        launchImageLibraryAsync: pick('photo library'),
        launchCameraAsync: pick('camera'),
      },
      ExpoImageManipulator: {
        manipulate() {
          const saved = {
            saveAsync: async () => ({uri: write('cut.jpg'), width: 400, height: 400}),
            release() {},
          };
          const context = {
            crop: () => context,
            resize: () => context,
            renderAsync: async () => saved,
            release() {},
          };
          return context;
        },
      },
      FileSystem: {
        FileSystemFile: class extends phone.SharedObject {
          constructor(uri) {
            super();
            this.uri = uri;
          }
          validatePath() {}
          get exists() {
            return files.has(this.uri);
          }
          delete() {
            if (!files.delete(this.uri)) throw new Error(`uri '${this.uri}' does not exist`);
          }
        },
      },
    },
  };
};
