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
const milestonesQuestion = 'squadMilestones';

type Change = {
  contestId: string;
  thresholds: SquadThreshold[];
  /** In cents. */
  entryFee?: Decimal;
  acceptEntry: () => void;
};

/** What players must answer before they can go on paying. */
export function useSquadPopUps() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const log = (event: GAEvents) =>
    void googleAnalyticsService.logEvent(event, {contestType: ContestTypes.squad});
  // A player of the squad may go meanwhile, and the review with them: there is nothing left to agree to.
  useEffect(() => () => closePopup(milestonesQuestion), []);

  return {
    showThresholdsChangedPopUp: ({contestId, thresholds, entryFee, acceptEntry}: Change) =>
      showPopup({
        popupId: milestonesQuestion,
        title: {i18nKey: `${texts}.thresholdsChanged.title`},
        content: {i18nKey: `${texts}.thresholdsChanged.content`},
        isIrreversible: true,
        children: (
          <SquadThresholdTable
            contestId={contestId}
            thresholds={thresholds}
            entryFee={entryFee ?? null}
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
            onPress: () => log(GAEvents.DUPLICATE_ENTRY_FEES_EXCEEDED_DISMISS),
          },
          {
            type: ButtonTypes.PRIMARY,
            text: {i18nKey: `${texts}.duplicateEntryError.clearPicks`},
            onPress: () => {
              clearPicks();
              log(GAEvents.DUPLICATE_ENTRY_FEES_EXCEEDED_CLEAR_PICKS);
            },
          },
        ],
      }),
  };
}
