import {runAfterActivityCreation} from './nativeCode';

/**
 * Works around a fault of expo-splash-screen on Android 12 and 13: if the player leaves the app while it starts, the
 * splash screen stays visible. Without the package's exit animation, Android hides it.
 */
const removeExitAnimation = `    if (Build.VERSION.SDK_INT in Build.VERSION_CODES.S..Build.VERSION_CODES.TIRAMISU) splashScreen.clearOnExitAnimationListener()`;

export default runAfterActivityCreation('splash-screen', removeExitAnimation);
