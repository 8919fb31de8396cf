export type LocalFile = {path: string; name: string; type: string};

/**
 * A file of the device as a part of a form. On phones a form takes this record, which its type doesn't know, and
 * reads the file only while it is sent.
 */
export const toFormDataPart = async ({path, name, type}: LocalFile): Promise<any> => ({
  uri: path,
  name,
  type,
});
