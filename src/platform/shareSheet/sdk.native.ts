import type {ShareSheet} from './index';

export const sdk: ShareSheet = {
  async open({message, image}) {
    // Imports the package only when it's needed, because the import already loads its native module.
    const {default: sheet} = await import('react-native-share');
    // On Android, other apps can read the image only from the app's internal storage.
    await sheet.open({message, url: image, useInternalStorage: true, failOnCancel: false});
  },
};
