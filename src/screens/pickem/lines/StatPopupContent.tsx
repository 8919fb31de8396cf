import {InfoIcon, PressableOpacity} from '@/components';
import {ButtonTypes} from '@/constants/presentation';
import {showPopup} from '@/navigation';
import type {StatPopup} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';

/** Info button that opens a popup explaining how a statistic is counted. */
export const StatPopupContent = ({title, subTitle, table, body}: StatPopup) => (
  <PressableOpacity
    accessibilityLabel="Information"
    hitSlop={5}
    onPress={() =>
      showPopup({
        title,
        content: subTitle,
        table,
        body,
        buttons: [{type: ButtonTypes.PRIMARY, text: {i18nKey: 'statPopups.dismissButton'}}],
      })
    }
  >
    <InfoIcon width={scaledWidth(16)} color={COLORS.SECONDARY_TEXT} />
  </PressableOpacity>
);
