import {vendorService} from '../vendor';
import {sdk} from './sdk';

export interface CrashReports {
  /** Adds a line to the log that is sent with the next report. */
  log(message: string): void;
  /** Reports an error that didn't crash the app. */
  recordError(error: Error): void;
  setUserId(userId: string): void;
  setAttribute(name: string, value: string): void;
}

export const crashReports = vendorService<CrashReports>('crashReports', sdk);
