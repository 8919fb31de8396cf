export type LocalFile = {path: string; name: string; type: string};

/**
 * Returns a value for `FormData.append`. On iOS and Android, `FormData` accepts this object, although its type doesn't,
 * and reads the file while sending it.
 */
export const toFormDataPart = async ({path, name, type}: LocalFile): Promise<any> => ({
  uri: path,
  name,
  type,
});
