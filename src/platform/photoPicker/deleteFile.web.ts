/** In browsers, a photo's path is an object URL. */
export const deleteFile = async (url: string) => URL.revokeObjectURL(url);
