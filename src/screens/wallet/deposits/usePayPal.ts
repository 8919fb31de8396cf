import {usePaymentService} from '@/services';
import {useOperation, type Decimal} from '@/utils';

/** An order takes no money: the player approves it at PayPal's, and only then can it be captured. */
export function usePayPal() {
  const paymentService = usePaymentService();
  return useOperation({
    /** The amount is in cents. */
    createPayPalOrder: ({amount, xpointToken}: {amount: Decimal; xpointToken: string}) =>
      paymentService.createPayPalOrder({amount: amount.toString(), xpointToken}),
    capturePayPalOrder: (order: {orderId: string; xpointToken: string}) =>
      paymentService.capturePayPalOrder(order),
  });
}
