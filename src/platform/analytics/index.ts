/*
 * Defines how the app reports screen views, events, searches and user data, and exports the
 * service that `vendorService` returns for the name `analytics` and the object from `./sdk`.
 */
import {vendorService} from '../vendor';
import {sdk} from './sdk';

export interface Analytics {
  logScreenView(view: {screenName: string; screenClass: string}): Promise<void>;
  logEvent(name: string, parameters?: Record<string, string | number>): Promise<void>;
  logSearch(term: string): Promise<void>;
  setUserId(userId: string | null): Promise<void>;
  /** Null deletes a property. Omitted properties keep their value. */
  setUserProperties(properties: Record<string, string | null>): Promise<void>;
}

export const analytics = vendorService<Analytics>('analytics', sdk);
