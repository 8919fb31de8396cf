import {useEffect} from 'react';

import {ButtonTypes} from '@/constants/presentation';
import {registerLeaveGuard, closePopup, showPopup, useNavigation} from '@/navigation';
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

/** Whoever leaves is asked first, however they go, when picks were never sent or may not arrive. */
export function useLeaveGuard({
  instanceId,
  picksStatus,
}: {
  instanceId: string;
  picksStatus?: keyof typeof texts;
}) {
  const {pop} = useNavigation();
  useEffect(() => {
    const ask = (leave: () => void) => {
      if (!picksStatus) return leave();
      const {title, content, leave: leaving, stay} = texts[picksStatus];
      // The last way that was taken counts.
      closePopup(question);
      showPopup({
        popupId: question,
        title: {i18nKey: title},
        content: {i18nKey: content},
        buttons: [
          {type: ButtonTypes.SECONDARY, text: {i18nKey: leaving}, onPress: leave},
          {type: ButtonTypes.PRIMARY, text: {i18nKey: stay}},
        ],
      });
    };
    const stops = [
      registerLeaveGuard(ask),
      navigation.addListener('topBarButtonPressed', event => {
        if (event.instanceId === instanceId) ask(() => void pop());
      }),
    ];
    return () => {
      stops.forEach(stop => stop());
      // What it asks about has been decided meanwhile.
      closePopup(question);
    };
  }, [instanceId, picksStatus, pop]);
}
