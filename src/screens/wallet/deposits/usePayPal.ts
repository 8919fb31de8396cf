import {usePaymentService} from '@/services';
import {useOperation, type Decimal} from '@/utils';

/** Creates and captures PayPal orders. The player is only charged when an approved order is captured. */
export function usePayPal() {
  const paymentService = usePaymentService();
  return useOperation({
    /** `amount` is in cents. */
    createPayPalOrder: ({amount, xpointToken}: {amount: Decimal; xpointToken: string}) =>
      paymentService.createPayPalOrder({amount: amount.toString(), xpointToken}),
    capturePayPalOrder: (order: {orderId: string; xpointToken: string}) =>
      paymentService.capturePayPalOrder(order),
  });
}
