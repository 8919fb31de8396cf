import {vendorService} from '../vendor';
import {sdk} from './sdk';

/** The chat with our support. Somebody must be known to it, by name or as a visitor, before it can open. */
export interface LiveChat {
  loginVisitor(): Promise<void>;
  loginUser(user: {userId: string}): Promise<void>;
  /** What support sees beside the conversation. */
  updateUser(user: {email?: string; name?: string; customAttributes?: Record<string, string>}): Promise<void>;
  open(): Promise<void>;
  logout(): Promise<void>;
}

export const liveChat = vendorService<LiveChat>('liveChat', sdk);
