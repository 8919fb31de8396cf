import {HostedService} from './HostedService';

export class ClientBackendService extends HostedService {}

export const clientBackendService = new ClientBackendService();
