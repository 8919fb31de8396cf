import {vendorService} from '../vendor';
import {sdk} from './sdk';

export interface LiveChat {
  logout(): Promise<void>;
}

export const liveChat = vendorService<LiveChat>('liveChat', sdk);
