/** Does nothing on iOS and in browsers, where web pages request the permission themselves. */
export const requestCameraPermission = async () => {};
