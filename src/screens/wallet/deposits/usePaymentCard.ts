import {usePaymentService} from '@/services';
import type {CardCharge} from '@/services/PaymentService';
import {useOperation} from '@/utils';

/** Charges a card, new or saved, and forgets a saved one. */
export function usePaymentCard() {
  const paymentService = usePaymentService();
  return useOperation({
    chargeCard: async (charge: CardCharge) => (await paymentService.chargeCard(charge)) ?? {_id: undefined},
    removeCard: async (cardId: string) => void (await paymentService.removeCard({cardId})),
  });
}
