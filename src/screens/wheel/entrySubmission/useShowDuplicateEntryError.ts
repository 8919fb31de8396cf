import {GAEvents} from '@/constants/analytics';
import {ButtonAlignments, ButtonTypes} from '@/constants/presentation';
import {ContestRenderTypes} from '@/constants/schema';
import {showPopup} from '@/navigation';
import {useGoogleAnalyticsService} from '@/services';

const texts = 'wheels.reviewEntry.duplicateEntryError';
const game = {contestType: ContestRenderTypes.wheels};

/** The same picks may only be played for so much together; other picks start anew. */
export function useShowDuplicateEntryError({clearPicks}: {clearPicks: () => unknown}) {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const showDuplicateEntryError = () =>
    showPopup({
      title: {i18nKey: `${texts}.title`},
      content: {i18nKey: `${texts}.content`},
      buttonAlignment: ButtonAlignments.VERTICAL,
      buttons: [
        {
          type: ButtonTypes.SECONDARY,
          text: {i18nKey: `${texts}.dismiss`},
          onPress: () =>
            void googleAnalyticsService.logEvent(GAEvents.DUPLICATE_ENTRY_FEES_EXCEEDED_DISMISS, game),
        },
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: `${texts}.clearPicks`},
          onPress: () => {
            clearPicks();
            void googleAnalyticsService.logEvent(GAEvents.DUPLICATE_ENTRY_FEES_EXCEEDED_CLEAR_PICKS, game);
          },
        },
      ],
    });
  return {showDuplicateEntryError};
}
