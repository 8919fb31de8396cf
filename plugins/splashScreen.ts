import {runAfterCreation} from './nativeCode';

/**
 * On Android 12 and 13, expo-splash-screen forgets to take it away from a client that was left while it started. Without
 * the package's own way of fading it out, the system does it.
 */
const leaveToSystem = `    if (Build.VERSION.SDK_INT in Build.VERSION_CODES.S..Build.VERSION_CODES.TIRAMISU) splashScreen.clearOnExitAnimationListener()`;

export default runAfterCreation('splash-screen', leaveToSystem);
