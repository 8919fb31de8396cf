import {HostedService} from './HostedService';

export class CommunicationService extends HostedService {}

export const communicationService = new CommunicationService();
