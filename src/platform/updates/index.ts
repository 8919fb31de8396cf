import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type InstallMode = 'onNextRestart' | 'immediately';

/** Over-the-air updates of the app's JavaScript code. */
export interface Updates {
  /** Downloads a newer build, if there is one. */
  synchronize(options: {
    deploymentKey: string;
    installMode: InstallMode;
    mandatoryInstallMode: InstallMode;
  }): Promise<void>;
}

export const updates = vendorService<Updates>('updates', sdk);
