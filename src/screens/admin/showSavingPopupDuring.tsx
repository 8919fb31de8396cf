import {View} from 'react-native';

import {LoadingSpinner} from '@/components';
import {closePopup, showPopup} from '@/navigation';
import {scaledWidth} from '@/theme';

const popupId = 'operatorChange';

/** For as long the question before it still covers the screen. */
const unseenTime = 300;

/** Shows that a change is under way. Until it has ended nothing else can be pressed, and so nothing twice. */
export async function showSavingPopupDuring<Reply>(sent: Promise<Reply>) {
  const timer = setTimeout(
    () =>
      showPopup({
        popupId,
        title: 'Saving…',
        children: (
          <View style={{height: scaledWidth(64)}}>
            <LoadingSpinner loading />
          </View>
        ),
      }),
    unseenTime,
  );
  try {
    return await sent;
  } finally {
    clearTimeout(timer);
    closePopup(popupId);
  }
}
