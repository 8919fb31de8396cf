/** On Android, web pages can use the camera only if the app already has the permission. */
export async function requestCameraPermission() {
  const {requestCameraPermissionsAsync} = await import('expo-image-picker');
  await requestCameraPermissionsAsync();
}
