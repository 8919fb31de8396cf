import {SELECTION_CANCELED, PERMISSION_DENIED, type PhotoPicker, type PhotoRequest} from './types';
import {deleteFile} from './deleteFile';

const temporaryFiles = new Set<string>();

/** Until version 10 Android wants the player's leave to write files as well, and asks for it as the camera opens. */
const refusals = ['ERR_USER_REJECTED_PERMISSIONS', 'ERR_MISSING_CAMERA_PERMISSION'];

/** What Android had picked when it ended the client meanwhile is lost: the package never hears of it. */
async function ask({from, size}: PhotoRequest) {
  const picker = await import('expo-image-picker');
  const options = {allowsEditing: true, aspect: [size, size] satisfies [number, number]};
  if (from === 'library') return picker.launchImageLibraryAsync(options);

  const {granted} = await picker.requestCameraPermissionsAsync();
  if (!granted) throw new Error(PERMISSION_DENIED);
  return picker.launchCameraAsync(options).catch(cause => {
    throw refusals.includes(cause?.code) ? new Error(PERMISSION_DENIED) : cause;
  });
}

/** Not every device lets the player cut out a square, so the middle is taken of what is longer. */
async function cutSquare(photo: {uri: string; width: number; height: number}, size: number) {
  const {ImageManipulator, SaveFormat} = await import('expo-image-manipulator');
  const side = Math.min(photo.width, photo.height);
  const square = {
    originX: (photo.width - side) / 2,
    originY: (photo.height - side) / 2,
    width: side,
    height: side,
  };
  const picture = await ImageManipulator.manipulate(photo.uri)
    .crop(square)
    .resize({width: size, height: size})
    .renderAsync();
  const {uri} = await picture.saveAsync({format: SaveFormat.JPEG, compress: 0.9});
  return uri;
}

export const sdk: PhotoPicker = {
  async pick(request) {
    const {assets} = await ask(request);
    const photo = assets?.[0];
    if (!photo) throw new Error(SELECTION_CANCELED);
    temporaryFiles.add(photo.uri);
    const path = await cutSquare(photo, request.size);
    temporaryFiles.add(path);
    return {path, mime: 'image/jpeg', filename: photo.fileName ?? undefined};
  },
  async clean() {
    const files = [...temporaryFiles];
    temporaryFiles.clear();
    await Promise.all(files.map(deleteFile));
  },
};
