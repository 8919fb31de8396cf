import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type InstallMode = 'onNextRestart' | 'immediately';

/** Updates the app's JavaScript code without an app store update. */
export interface Updates {
  /** Checks once for a newer build. Resolves after downloading it. */
  synchronize(options: {
    deploymentKey: string;
    installMode: InstallMode;
    mandatoryInstallMode: InstallMode;
  }): Promise<void>;
}

export const updates = vendorService<Updates>('updates', sdk);
