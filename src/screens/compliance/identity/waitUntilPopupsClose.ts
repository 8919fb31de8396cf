import {navigation} from '@/platform/navigation';
import {getBlockingOverlay, onOverlaysChange} from '@/platform/navigation/overlayStore';

/** Await this before showing another popup so that a tap on the old popup can't hit the new one. */
export async function waitUntilPopupsClose() {
  while (getBlockingOverlay()) {
    await new Promise<void>(resolve => {
      const unsubscribe = onOverlaysChange(() => {
        unsubscribe();
        resolve();
      });
    });
  }
  // The player's answer may also have closed the screen behind the popup. Wait until that screen has unmounted.
  await navigation.waitForNavigation();
}
