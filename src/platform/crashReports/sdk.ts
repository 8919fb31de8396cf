/*
 * Satisfies `CrashReports` with methods that discard what they are given.
 */
import type {CrashReports} from './index';

export const sdk: CrashReports = {
  log: () => {},
  recordError: () => {},
  setUserId: () => {},
  setAttribute: () => {},
};
