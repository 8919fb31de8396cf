import {HostedService} from './HostedService';

export class SportsbookService extends HostedService {}

export const sportsbookService = new SportsbookService();
