/**
 * Simulates the packages that the app uses to choose, crop, and delete photos: expo-image-picker,
 * expo-image-manipulator, and expo-file-system.
 */
module.exports = phone => {
  const {recordSystemEvent} = phone;
  const cameraPermission = phone.createPermission('camera', {
    ios: 'NSCameraUsageDescription',
    // The manifest of expo-image-picker declares the permission for Android.
  });
  // The URIs of the files that exist, without any contents. The picker and the manipulator add to
  // it, and `FileSystemFile` looks them up and deletes them.
  const files = new Set();
  const createFile = name => {
    // The size of the set numbers the file: the first photo gets `0-photo.jpeg`, and a crop of it
    // then gets `1-cropped.jpg`.
    const uri = `file:///cache/${files.size}-${name}`;
    files.add(uri);
    return uri;
  };
  const pickPhoto = source => {
    recordSystemEvent(`shows the ${source}`);
    const photo = {width: 600, height: 801, type: 'image', fileName: 'photo.jpeg', mimeType: 'image/jpeg'};
    // The file is created before the dialog opens, because the complete result is handed to the
    // dialog up front.
    return phone.showSystemDialog({canceled: false, assets: [{...photo, uri: createFile('photo.jpeg')}]});
  };
  return {
    modules: {
      ExponentImagePicker: {
        getCameraPermissionsAsync: cameraPermission.get,
        requestCameraPermissionsAsync: cameraPermission.request,
        launchImageLibraryAsync: () => pickPhoto('photo library'),
        launchCameraAsync: () => pickPhoto('camera'),
      },
      ExpoImageManipulator: {
        manipulate() {
          const croppedImage = {
            saveAsync: async () => ({uri: createFile('cropped.jpg'), width: 400, height: 400}),
            release() {},
          };
          // `crop` and `resize` return this same object so that calls can be chained. They ignore
          // their arguments, so the result is 400 by 400 whatever the app asks for.
          const context = {
            crop: () => context,
            resize: () => context,
            renderAsync: async () => croppedImage,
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
            // `Set.delete` returns false for an unknown URI, so deleting the same file twice
            // throws the second time.
            if (!files.delete(this.uri)) throw new Error(`uri '${this.uri}' does not exist`);
          }
        },
      },
    },
  };
};
