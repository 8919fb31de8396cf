/*
 * Builds the ticket icon from a single path in a 20 by 14 box; the even-odd rule makes its nested
 * outlines alternate between filled and empty.
 */
import {evenOdd, createSvgIcon} from './svg/createSvgIcon';

export const TicketIcon = createSvgIcon(
  20,
  14,
  'M2 .35h16a2 2 0 0 1 2 2v2.65a2 2 0 0 0 0 4v2.65a2 2 0 0 1-2 2h-16a2 2 0 0 1-2-2v-2.65a2 2 0 0 0 0-4v-2.65a2 2 0 0 1 2-2zM2 2.05a.3.3 0 0 0-.3.3v1.36a3.7 3.7 0 0 1 0 6.58v1.36a.3.3 0 0 0 .3.3h16a.3.3 0 0 0 .3-.3v-1.36a3.7 3.7 0 0 1 0-6.58v-1.36a.3.3 0 0 0-.3-.3zM5.5 3.65h9a1 1 0 0 1 1 1v4.7a1 1 0 0 1-1 1h-9a1 1 0 0 1-1-1v-4.7a1 1 0 0 1 1-1zM6.2 5.35v3.3h7.6v-3.3z',
  {fillRule: evenOdd},
);
