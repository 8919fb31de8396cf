/*
 * Derives the visible cards and the selection from the list it is given plus local state, so a
 * deleted card disappears without that list being fetched again.
 */
import {useState} from 'react';

import {STATUS_CODES} from '@/constants/networking';
import type {WalletCard} from '@/services/records';

import type {SelectedCard} from '../shared/SavedCreditCards';
import {showDepositError} from './depositErrors';
import {usePaymentCard} from './usePaymentCard';

/** Manages the player's saved cards on the deposit screen. The first card is selected initially. */
export function useSavedCards(savedCards: WalletCard[]) {
  const [deletedIds, setDeletedIds] = useState<string[]>([]);
  const cards = savedCards.filter(({_id}) => !deletedIds.includes(_id));
  // Read on the first render only, and undefined if there are no cards. Later changes to
  // `savedCards` don't move the selection.
  const [lastSelectedCard, setLastSelectedCard] = useState<SelectedCard | undefined>(savedCards[0]);
  // The selected card may have been deleted on another device.
  const isSelectedCardSaved = cards.some(({_id}) => _id === lastSelectedCard?._id);
  const {removeCard, isLoading: isDeleting} = usePaymentCard();

  return {
    cards,
    selectedCard: isSelectedCardSaved ? lastSelectedCard : undefined,
    isDeleting,
    // Pressing the selected card again deselects it.
    toggleCard: (card: SelectedCard) =>
      setLastSelectedCard(selected => (selected?._id === card._id ? undefined : card)),
    setCVV: (cvv: string) => setLastSelectedCard(selected => selected && {...selected, cvv}),
    deleteCard: async ({_id}: WalletCard) => {
      const {error} = await removeCard(_id);
      // A card that is already gone counts as deleted, so it's hidden without an error.
      const isAlreadyDeleted = error?.statusCode === STATUS_CODES.NOT_FOUND;
      if (error && !isAlreadyDeleted) {
        showDepositError(error);
        return;
      }
      // The updater form keeps IDs added by other deletions that finish meanwhile.
      setDeletedIds(ids => [...ids, _id]);
    },
  };
}
