import {HostedService} from './HostedService';

export class WalletService extends HostedService {}

export const walletService = new WalletService();
