import {SELECTION_CANCELED, PERMISSION_DENIED, type PhotoPicker, type PhotoRequest} from './types';
import {deleteFile} from './deleteFile';

const temporaryFiles = new Set<string>();

/** The second code means that access to the camera was denied, or access to files on Android 9 and older. */
const permissionErrorCodes = ['ERR_USER_REJECTED_PERMISSIONS', 'ERR_MISSING_CAMERA_PERMISSION'];

/** Opens the photo library or the camera. If Android terminates the app in the meantime, the photo is lost. */
async function openPicker({from, size}: PhotoRequest) {
  const picker = await import('expo-image-picker');
  const options = {allowsEditing: true, aspect: [size, size] satisfies [number, number]};
  if (from === 'library') return picker.launchImageLibraryAsync(options);

  const {granted} = await picker.requestCameraPermissionsAsync();
  if (!granted) throw new Error(PERMISSION_DENIED);
  return picker.launchCameraAsync(options).catch(error => {
    throw permissionErrorCodes.includes(error?.code) ? new Error(PERMISSION_DENIED) : error;
  });
}

/** Crops the photo to a centered square, because some devices' cropping tools don't support squares. */
async function cropToSquare(photo: {uri: string; width: number; height: number}, size: number) {
  const {ImageManipulator, SaveFormat} = await import('expo-image-manipulator');
  const side = Math.min(photo.width, photo.height);
  const square = {
    originX: (photo.width - side) / 2,
    originY: (photo.height - side) / 2,
    width: side,
    height: side,
  };
  const image = await ImageManipulator.manipulate(photo.uri)
    .crop(square)
    .resize({width: size, height: size})
    .renderAsync();
  const {uri} = await image.saveAsync({format: SaveFormat.JPEG, compress: 0.9});
  return uri;
}

export const sdk: PhotoPicker = {
  async pick(request) {
    const {assets} = await openPicker(request);
    const photo = assets?.[0];
    if (!photo) throw new Error(SELECTION_CANCELED);
    temporaryFiles.add(photo.uri);
    const path = await cropToSquare(photo, request.size);
    temporaryFiles.add(path);
    return {path, mime: 'image/jpeg', filename: photo.fileName ?? undefined};
  },
  async clean() {
    const files = [...temporaryFiles];
    temporaryFiles.clear();
    await Promise.all(files.map(deleteFile));
  },
};
