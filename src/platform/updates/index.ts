import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type InstallMode = 'onNextRestart' | 'immediately';

/** Replaces the client's logic by a newer build, without the store. */
export interface Updates {
  /** Looks for a newer build once and downloads it; ends when that is done. */
  synchronize(options: {
    deploymentKey: string;
    installMode: InstallMode;
    mandatoryInstallMode: InstallMode;
  }): Promise<void>;
}

export const updates = vendorService<Updates>('updates', sdk);
