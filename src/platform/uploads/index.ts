export type LocalFile = {path: string; name: string; type: string};

/**
 * Returns a value for `FormData.append`. On iOS and Android, `FormData` accepts an object with the file's URI, but its
 * type doesn't declare this.
 */
export const toFormDataPart = async ({path, name, type}: LocalFile): Promise<any> => ({
  uri: path,
  name,
  type,
});
