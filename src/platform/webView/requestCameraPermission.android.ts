/** Android's web views offer the camera only when the client may use it already. */
export async function requestCameraPermission() {
  const {requestCameraPermissionsAsync} = await import('expo-image-picker');
  await requestCameraPermissionsAsync();
}
