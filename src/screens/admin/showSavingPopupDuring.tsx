import {View} from 'react-native';

import {LoadingSpinner} from '@/components';
import {closePopup, showPopup} from '@/navigation';
import {scaledWidth} from '@/theme';

const popupId = 'operatorChange';

/** Time for the confirmation popup to fade out, in milliseconds. */
const popupDelay = 300;

/** Blocks the screen with a popup until the request ends, to prevent duplicate changes. */
export async function showSavingPopupDuring<Result>(request: Promise<Result>) {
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
    popupDelay,
  );
  try {
    return await request;
  } finally {
    clearTimeout(timer);
    closePopup(popupId);
  }
}
