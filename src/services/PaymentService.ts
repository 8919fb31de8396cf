import {HostedService} from './HostedService';

export class PaymentService extends HostedService {}

export const paymentService = new PaymentService();
