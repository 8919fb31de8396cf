/** In browsers, the path of a photo is an object URL. */
export const deleteFile = async (url: string) => URL.revokeObjectURL(url);
