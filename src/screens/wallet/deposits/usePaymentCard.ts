/*
 * Sends card charges and removals through the payment service, and hands each removal over
 * together with a check that looks for the card in a freshly fetched deposit config.
 */
import {useClientBackendService, usePaymentService} from '@/services';
import type {CardCharge} from '@/services/PaymentService';
import {getSignedInUserId} from '@/store';
import {ensureSaved, useOperation} from '@/utils';

/** Charges new and saved cards, and removes saved cards. */
export function usePaymentCard() {
  const paymentService = usePaymentService();
  const clientBackendService = useClientBackendService();
  return useOperation({
    // A null or undefined response becomes an object whose `_id` is undefined.
    chargeCard: async (charge: CardCharge) => (await paymentService.chargeCard(charge)) ?? {_id: undefined},
    removeCard: (cardId: string) => {
      // Also true if the config has no `walletCards`.
      const isRemoved = async () => {
        const {walletCards} = await clientBackendService.getDepositConfig({userId: getSignedInUserId()});
        return !walletCards?.some(({_id}) => _id === cardId);
      };
      return ensureSaved(paymentService.removeCard({cardId}), isRemoved);
    },
  });
}
