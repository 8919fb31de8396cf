import {useState} from 'react';

import {STATUS_CODES} from '@/constants/networking';
import type {WalletCard} from '@/services/records';

import type {ChosenCard} from '../shared/SavedCreditCards';
import {showDepositError} from './depositErrors';
import {usePaymentCard} from './usePaymentCard';

/** The cards that are left, and the one that is chosen: at first the first. */
export function useSavedCards(saved: WalletCard[]) {
  const [removed, setRemoved] = useState<string[]>([]);
  const cards = saved.filter(({_id}) => !removed.includes(_id));
  const [chosen, setChosen] = useState<ChosenCard | undefined>(saved[0]);
  // It may have been removed on another device.
  const selectedCard = cards.some(({_id}) => _id === chosen?._id) ? chosen : undefined;
  const {removeCard, isLoading: isRemoving} = usePaymentCard();

  return {
    cards,
    selectedCard,
    isRemoving,
    /** The chosen one again is none. */
    select: (card: ChosenCard) => setChosen(selected => (selected?._id === card._id ? undefined : card)),
    addCVV: (cvv: string) => setChosen(selected => selected && {...selected, cvv}),
    remove: async ({_id}: WalletCard) => {
      const {error} = await removeCard(_id);
      // A card that isn't there was removed before, and only the answer got lost.
      if (error && error.statusCode !== STATUS_CODES.NOT_FOUND) return showDepositError(error);
      setRemoved(ids => [...ids, _id]);
    },
  };
}
