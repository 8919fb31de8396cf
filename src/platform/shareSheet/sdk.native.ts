import type {ShareSheet} from './index';

export const sdk: ShareSheet = {
  async open({message, image}) {
    // Imports the package on demand, because the import loads its native module.
    const {default: sheet} = await import('react-native-share');
    // Android needs `useInternalStorage`, so that other apps can read the image.
    await sheet.open({message, url: image, useInternalStorage: true, failOnCancel: false});
  },
};
