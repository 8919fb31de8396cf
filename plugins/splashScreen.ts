import {runAfterActivityCreation} from './nativeCode';

/**
 * Works around a bug in expo-splash-screen on Android 12 and 13: if the player leaves the app during startup, the
 * splash screen never disappears. Without the package's exit animation, Android hides it.
 */
const removeExitAnimation = `    if (Build.VERSION.SDK_INT in Build.VERSION_CODES.S..Build.VERSION_CODES.TIRAMISU) splashScreen.clearOnExitAnimationListener()`;

export default runAfterActivityCreation('splash-screen', removeExitAnimation);
