import {useEffect} from 'react';

import {ButtonTypes} from '@/constants/presentation';
import {closePopup, showPopup, useNavigation} from '@/navigation';
import {navigation} from '@/platform/navigation';

const question = '@popups/unsavedPicks';

/** Whoever goes back with picks that were never sent is asked first, however they go. */
export function useLeaveGuard({instanceId, hasChanges}: {instanceId: string; hasChanges: boolean}) {
  const {pop} = useNavigation();
  useEffect(
    () =>
      navigation.addListener('topBarButtonPressed', event => {
        if (event.instanceId !== instanceId) return;
        if (!hasChanges) return void pop();
        showPopup({
          popupId: question,
          title: {i18nKey: 'multiSport.savedPicks'},
          content: {i18nKey: 'multiSport.confirmPicks'},
          buttons: [
            {
              type: ButtonTypes.SECONDARY,
              text: {i18nKey: 'multiSport.abandonPicks'},
              onPress: () => void pop(),
            },
            {type: ButtonTypes.PRIMARY, text: {i18nKey: 'multiSport.returnToPicks'}},
          ],
        });
      }),
    [instanceId, hasChanges, pop],
  );
  // The picks may have been on their way, and the page leaves when they are in.
  useEffect(() => () => closePopup(question), []);
}
