import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation/modals';
import type {InputsOf} from '@/platform/navigation/types';

type Inputs = InputsOf<typeof NAVIGATION_SCREENS.ENTRIES.MODAL>;

/** Opens an entry with all there is to know about it. */
export const useExpandEntry =
  (ofList: Omit<Inputs, 'entryId' | 'user'>) => (ofEntry: Pick<Inputs, 'entryId' | 'user'>) =>
    openModalV2({screen: NAVIGATION_SCREENS.ENTRIES.MODAL, inputs: {...ofList, ...ofEntry}});
