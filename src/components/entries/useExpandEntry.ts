import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation/modals';
import type {InputsOf} from '@/platform/navigation/types';

type Inputs = InputsOf<typeof NAVIGATION_SCREENS.ENTRIES.MODAL>;

/** Returns a function that opens an entry's details. All entries in a list share `listInputs`. */
export const useExpandEntry =
  (listInputs: Omit<Inputs, 'entryId' | 'user'>) => (entryInputs: Pick<Inputs, 'entryId' | 'user'>) =>
    openModalV2({screen: NAVIGATION_SCREENS.ENTRIES.MODAL, inputs: {...listInputs, ...entryInputs}});
