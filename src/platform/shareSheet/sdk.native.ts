import type {ShareSheet} from './index';

export const sdk: ShareSheet = {
  async open({message, image}) {
    // Its native half is looked for as soon as it is imported.
    const {default: sheet} = await import('react-native-share');
    // On Android other apps can read the picture only from the client's own storage.
    await sheet.open({message, url: image, useInternalStorage: true, failOnCancel: false});
  },
};
