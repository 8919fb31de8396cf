/**
 * Deletes the photo's file, importing the file system package only on demand.
 */
export async function deleteFile(path: string) {
  const {File} = await import('expo-file-system');
  new File(path).delete();
}
