import {useEffect} from 'react';

import {GAEvents} from '@/constants/analytics';
import {ButtonAlignments, ButtonTypes} from '@/constants/presentation';
import {ContestTypes} from '@/constants/schema';
import {closePopup, showPopup} from '@/navigation';
import {useGoogleAnalyticsService} from '@/services';
import type {SquadThreshold} from '@/services/records';
import type {Decimal} from '@/utils';

import {SquadThresholdTable} from '../thresholds/SquadThresholdTable';

const texts = 'squad.reviewEntry';
const thresholdsPopupId = 'squadMilestones';

type ThresholdsChange = {
  contestId: string;
  thresholds: SquadThreshold[];
  /** In cents. */
  entryFee?: Decimal;
  acceptEntry: () => void;
};

export function useSquadPopUps() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const logSquadEvent = (event: GAEvents) =>
    void googleAnalyticsService.logEvent(event, {contestType: ContestTypes.squad});
  // Close the popup when the review screen closes, for example because a pick became unavailable.
  useEffect(() => () => closePopup(thresholdsPopupId), []);

  return {
    showThresholdsChangedPopUp: ({contestId, thresholds, entryFee, acceptEntry}: ThresholdsChange) =>
      showPopup({
        popupId: thresholdsPopupId,
        title: {i18nKey: `${texts}.thresholdsChanged.title`},
        content: {i18nKey: `${texts}.thresholdsChanged.content`},
        isIrreversible: true,
        children: (
          <SquadThresholdTable
            contestId={contestId}
            thresholds={thresholds}
            entryFee={entryFee ?? 'notChosen'}
            highlightColumn="thresholds"
          />
        ),
        buttonAlignment: ButtonAlignments.HORIZONTAL,
        buttons: [
          {
            type: ButtonTypes.PRIMARY,
            text: {i18nKey: `${texts}.thresholdsChanged.accept`},
            onPress: () => {
              acceptEntry();
              void googleAnalyticsService.logEvent(GAEvents.SQUAD_THRESHOLDS_CHANGED);
            },
          },
        ],
      }),

    showDuplicateErrorPopUp: ({clearPicks}: {clearPicks: () => void}) =>
      showPopup({
        title: {i18nKey: `${texts}.duplicateEntryError.title`},
        content: {i18nKey: `${texts}.duplicateEntryError.content`},
        buttonAlignment: ButtonAlignments.VERTICAL,
        buttons: [
          {
            type: ButtonTypes.SECONDARY,
            text: {i18nKey: `${texts}.duplicateEntryError.dismiss`},
            onPress: () => logSquadEvent(GAEvents.DUPLICATE_ENTRY_FEES_EXCEEDED_DISMISS),
          },
          {
            type: ButtonTypes.PRIMARY,
            text: {i18nKey: `${texts}.duplicateEntryError.clearPicks`},
            onPress: () => {
              clearPicks();
              logSquadEvent(GAEvents.DUPLICATE_ENTRY_FEES_EXCEEDED_CLEAR_PICKS);
            },
          },
        ],
      }),
  };
}
