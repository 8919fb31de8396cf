import type {ShareSheet} from './index';

export const sdk: ShareSheet = {
  async open({message, image}) {
    // Import on demand, because importing the package also loads its native module.
    const {default: sheet} = await import('react-native-share');
    // On Android, other apps can read the image only with `useInternalStorage`.
    await sheet.open({message, url: image, useInternalStorage: true, failOnCancel: false});
  },
};
