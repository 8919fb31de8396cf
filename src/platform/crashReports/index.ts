import {vendorService} from '../vendor';
import {sdk} from './sdk';

export interface CrashReports {
  /** A line of context that the next report brings along. */
  log(message: string): void;
  /** Reports a failure that the client survived. */
  recordError(error: Error): void;
  setUserId(userId: string): void;
  setAttribute(name: string, value: string): void;
}

export const crashReports = vendorService<CrashReports>('crashReports', sdk);
