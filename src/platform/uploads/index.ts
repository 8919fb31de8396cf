export type LocalFile = {path: string; name: string; type: string};

/** React Native's `FormData` accepts an object with the file's URI, but its type doesn't allow it. */
export const toFormDataPart = async ({path, name, type}: LocalFile): Promise<any> => ({
  uri: path,
  name,
  type,
});
