/** Asks the player for the camera where pages can't do so themselves. */
export const requestCameraPermission = async () => {};
