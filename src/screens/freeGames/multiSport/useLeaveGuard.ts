import {useEffect} from 'react';

import {ButtonTypes} from '@/constants/presentation';
import {registerLeaveGuard, closePopup, showPopup, useNavigation} from '@/navigation';
import {navigation} from '@/platform/navigation';

const popupId = '@popups/unsavedPicks';

const popupTexts = {
  unsaved: {
    title: 'multiSport.savedPicks',
    content: 'multiSport.confirmPicks',
    leave: 'multiSport.abandonPicks',
    stay: 'multiSport.returnToPicks',
  },
  sending: {
    title: 'multiSport.sending.title',
    content: 'multiSport.sending.content',
    leave: 'multiSport.sending.leave',
    stay: 'multiSport.sending.stay',
  },
} as const;

type Options = {
  instanceId: string;
  /** Undefined if the player can leave without losing picks. */
  picksStatus?: keyof typeof popupTexts;
};

/** Asks for confirmation before the player leaves with unsaved picks or during a submission. */
export function useLeaveGuard({instanceId, picksStatus}: Options) {
  const {pop} = useNavigation();
  useEffect(() => {
    const confirmLeaving = (leave: () => void) => {
      if (!picksStatus) {
        leave();
        return;
      }
      const texts = popupTexts[picksStatus];
      // Replace any open popup, because its `leave` callback may lead to a different screen.
      closePopup(popupId);
      showPopup({
        popupId,
        title: {i18nKey: texts.title},
        content: {i18nKey: texts.content},
        buttons: [
          {type: ButtonTypes.SECONDARY, text: {i18nKey: texts.leave}, onPress: leave},
          {type: ButtonTypes.PRIMARY, text: {i18nKey: texts.stay}},
        ],
      });
    };
    const unsubscribers = [
      registerLeaveGuard(confirmLeaving),
      navigation.addListener('topBarButtonPressed', event => {
        if (event.instanceId === instanceId) confirmLeaving(() => void pop());
      }),
    ];
    return () => {
      unsubscribers.forEach(unsubscribe => unsubscribe());
      // When `picksStatus` changes, the text of an open popup is outdated.
      closePopup(popupId);
    };
  }, [instanceId, picksStatus, pop]);
}
