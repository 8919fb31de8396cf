/*
 * Chooses the next popup for a signed-in player: a level takeover comes first, then the season
 * message, otherwise null.
 */
import type {MarketingPopup} from '@/services/records';

import type {Routes} from '../routing';

const createSeasonPopup = (origin: string): MarketingPopup => ({
  type: 'general',
  title: 'Opening week is here',
  body: 'Every league is back. Place your first entry of the season before Sunday.',
  image: {path: `${origin}/media/popups/season.png`},
  buttonCopy: "LET'S GO",
  analyticsTag: 'opening-week',
});

export const communication: Routes = {
  'POST /api/v1/communication/popups/next': (
    {signedInPlayer, body, origin},
    {levels, unreadPopupPlayerIds},
  ) => {
    if (!signedInPlayer) return null;
    const popupTypes: string[] = body?.popupTypes ?? ['levelTakeover', 'general'];
    // Takes a takeover only if the client asked for that type, so a pending one isn't requested
    // for nothing.
    const takeover = popupTypes.includes('levelTakeover') && levels.takeNextTakeover(signedInPlayer);
    if (takeover) return {popup: takeover};
    // delete returns true only if the id was in the set, so the message appears once per added id.
    const hasMessage = popupTypes.includes('general') && unreadPopupPlayerIds.delete(signedInPlayer.id);
    return hasMessage ? {popup: createSeasonPopup(origin)} : null;
  },
};
