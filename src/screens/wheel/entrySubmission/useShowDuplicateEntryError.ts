/*
 * Builds the popup for a spin refused over its total fee, where one button leaves the picks alone
 * and the other clears them through the caller's function, and each logs its own event.
 */
import {GAEvents} from '@/constants/analytics';
import {ButtonAlignments, ButtonTypes} from '@/constants/presentation';
import {ContestRenderTypes} from '@/constants/schema';
import {showPopup} from '@/navigation';
import {useGoogleAnalyticsService} from '@/services';

/**
 * Prefix of the popup's text keys, such as `wheels.reviewEntry.duplicateEntryError.title`.
 */
const texts = 'wheels.reviewEntry.duplicateEntryError';
const eventParams = {contestType: ContestRenderTypes.wheels};

/** Returns a function that shows a popup saying that the total fee for identical spins is too high. */
export function useShowDuplicateEntryError({clearPicks}: {clearPicks: () => unknown}) {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const logEvent = (event: GAEvents) => void googleAnalyticsService.logEvent(event, eventParams);
  const showDuplicateEntryError = () =>
    showPopup({
      title: {i18nKey: `${texts}.title`},
      content: {i18nKey: `${texts}.content`},
      buttonAlignment: ButtonAlignments.VERTICAL,
      buttons: [
        {
          type: ButtonTypes.SECONDARY,
          text: {i18nKey: `${texts}.dismiss`},
          onPress: () => logEvent(GAEvents.DUPLICATE_ENTRY_FEES_EXCEEDED_DISMISS),
        },
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: `${texts}.clearPicks`},
          onPress: () => {
            // Not awaited: `useWheelEntry` passes an async function that also closes the game, so
            // the event is logged without waiting for the screens to close.
            clearPicks();
            logEvent(GAEvents.DUPLICATE_ENTRY_FEES_EXCEEDED_CLEAR_PICKS);
          },
        },
      ],
    });
  return {showDuplicateEntryError};
}
