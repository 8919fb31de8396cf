import {vendorService} from '../vendor';
import {sdk} from './sdk';

/** Live chat with customer support. Call `loginVisitor` or `loginUser` before `open`. */
export interface LiveChat {
  loginVisitor(): Promise<void>;
  loginUser(user: {userId: string}): Promise<void>;
  /** Sets the details that support agents see next to the conversation. */
  updateUser(user: {email?: string; name?: string; customAttributes?: Record<string, string>}): Promise<void>;
  open(): Promise<void>;
  logout(): Promise<void>;
}

export const liveChat = vendorService<LiveChat>('liveChat', sdk);
