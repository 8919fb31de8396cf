import {runAfterActivityCreation} from './nativeCode';

/**
 * On Android 12 and 13, expo-splash-screen doesn't hide the splash screen if the player leaves the app while it starts.
 * Removing the package's exit animation makes Android hide the splash screen.
 */
const removeExitAnimation = `    if (Build.VERSION.SDK_INT in Build.VERSION_CODES.S..Build.VERSION_CODES.TIRAMISU) splashScreen.clearOnExitAnimationListener()`;

export default runAfterActivityCreation('splash-screen', removeExitAnimation);
