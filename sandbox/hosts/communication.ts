import type {MarketingPopup} from '@/services/records';

import type {Routes} from '../routing';

const seasonMessage = (origin: string): MarketingPopup => ({
  type: 'general',
  title: 'Opening week is here',
  body: 'Every league is back. Place your first entry of the season before Sunday.',
  image: {path: `${origin}/media/popups/season.png`},
  buttonCopy: "LET'S GO",
  analyticsTag: 'opening-week',
});

export const communication: Routes = {
  'POST /api/v1/communication/popups/next': ({visitor, body, origin}, {levels, unreadPopupPlayerIds}) => {
    if (!visitor) return {};
    const wanted: string[] = body?.popupTypes ?? ['levelTakeover', 'general'];
    const takeover = wanted.includes('levelTakeover') && levels.takeNextTakeover(visitor);
    if (takeover) return {popup: takeover};
    const hasMessage = wanted.includes('general') && unreadPopupPlayerIds.delete(visitor.id);
    return hasMessage ? {popup: seasonMessage(origin)} : {};
  },
};
