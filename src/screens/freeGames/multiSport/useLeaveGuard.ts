import {useEffect} from 'react';

import {ButtonTypes} from '@/constants/presentation';
import {closePopup, showPopup, useNavigation} from '@/navigation';
import {navigation} from '@/platform/navigation';

const question = '@popups/unsavedPicks';

const texts = {
  unsaved: {
    title: 'multiSport.savedPicks',
    content: 'multiSport.confirmPicks',
    leave: 'multiSport.abandonPicks',
    stay: 'multiSport.returnToPicks',
  },
  underway: {
    title: 'multiSport.sending.title',
    content: 'multiSport.sending.content',
    leave: 'multiSport.sending.leave',
    stay: 'multiSport.sending.stay',
  },
} as const;

/** Whoever goes back is asked first, however they go, when picks were never sent or may not arrive. */
export function useLeaveGuard({instanceId, picks}: {instanceId: string; picks?: keyof typeof texts}) {
  const {pop} = useNavigation();
  useEffect(() => {
    const stop = navigation.addListener('topBarButtonPressed', event => {
      if (event.instanceId !== instanceId) return;
      if (!picks) return void pop();
      const {title, content, leave, stay} = texts[picks];
      showPopup({
        popupId: question,
        title: {i18nKey: title},
        content: {i18nKey: content},
        buttons: [
          {type: ButtonTypes.SECONDARY, text: {i18nKey: leave}, onPress: () => void pop()},
          {type: ButtonTypes.PRIMARY, text: {i18nKey: stay}},
        ],
      });
    });
    return () => {
      stop();
      // What it asks about has been decided meanwhile.
      closePopup(question);
    };
  }, [instanceId, picks, pop]);
}
