import type {ShareSheet} from './index';

export const sdk: ShareSheet = {
  async open({message, image}) {
    // Import on demand, because the package loads a native module.
    const {default: sheet} = await import('react-native-share');
    // Lets other apps read the image on Android.
    await sheet.open({message, url: image, useInternalStorage: true, failOnCancel: false});
  },
};
