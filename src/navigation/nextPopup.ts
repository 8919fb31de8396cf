import {PopupTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {communicationService} from '@/services/CommunicationService';
import {rememberPlayer} from '@/store';
import {prefetchImage} from '@/utils/prefetchImage';

import {openModalV2} from './modals';

/**
 * Opens what the server wants the player to see next, of any kind unless some are named. Resolves to whether it had
 * anything.
 */
export async function showNextPopup(popupTypes?: PopupTypes[]) {
  const {popup} = await communicationService.nextPopup({popupTypes});
  if (!popup) return false;

  if (popup.type === PopupTypes.LEVEL_TAKEOVER) {
    const info = popup.popupData?.levelInfo;
    if (info) {
      const {_id, level, rewards} = info;
      openModalV2({screen: NAVIGATION_SCREENS.LOYALTY.LEVEL_TAKEOVER, inputs: {_id, level, rewards}});
    }
    return true;
  }

  const {title, body, buttonCopy, analyticsTag, image} = popup;
  // A kind that is newer than this client may say it all in members that we don't know.
  if (!title && !body && !image?.path) return true;
  const player = rememberPlayer();
  const picture = await prefetchImage(image?.path);
  if (!player.isSignedIn()) return true;
  // Without its picture the message would be half of what was meant.
  if (image?.path && !picture.cached) return true;
  openModalV2({
    screen: NAVIGATION_SCREENS.GENERAL.MARKETING_MODAL,
    inputs: {title, body, buttonCopy, analyticsTag, imageSrc: picture.uri, aspectRatio: picture.aspectRatio},
  });
  return true;
}
