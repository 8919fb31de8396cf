import {nanoid} from '@reduxjs/toolkit';

import {PopupTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {communicationService} from '@/services/CommunicationService';
import type {MarketingPopup} from '@/services/records';
import {isSignedInAs, selectUnseenPopups, getSignedInUserId, store} from '@/store';
import {addUnseenPopup, removeUnseenPopup, type UnseenPopup} from '@/store/settings';
import {prefetchImage} from '@/utils/prefetchImage';

import type {ModalScreen} from './modals';
import {openWhenIdle} from './openWhenIdle';

/** IDs of popups that are waiting for the player to be idle. */
const waitingPopupIds = new Set<string>();

/**
 * Fetches the next popup and opens it above the screen with `screenId` once the player is idle. Resolves to false if
 * there is no popup.
 */
export async function showNextPopup(popupTypes?: PopupTypes[], screenId = navigation.getRootScreenId()) {
  const response = await communicationService.nextPopup({popupTypes});
  const popup = response?.popup;
  if (!popup) return false;
  const unseenPopup = {id: nanoid(), userId: getSignedInUserId(), popup};
  store.dispatch(addUnseenPopup(unseenPopup));
  void showWhenIdle(unseenPopup, screenId);
  return true;
}

/** Opens popups that were fetched earlier but never shown. Returns whether there are any. */
export function showUnseenPopups(screenId: string) {
  const unseenPopups = selectUnseenPopups(store.getState()).filter(
    ({id, userId}) => isSignedInAs(userId) && !waitingPopupIds.has(id),
  );
  unseenPopups.forEach(popup => void showWhenIdle(popup, screenId));
  return unseenPopups.length > 0;
}

async function showWhenIdle({id, userId, popup}: UnseenPopup, screenId: string | undefined) {
  waitingPopupIds.add(id);
  const modal = await createPopupModal(popup);
  // Keep the popup in the store until it has opened, unless it can't be displayed.
  const canRemove = modal
    ? await openWhenIdle(modal, {screenId, isStillRelevant: () => isSignedInAs(userId)})
    : true;
  if (canRemove) store.dispatch(removeUnseenPopup({id}));
  waitingPopupIds.delete(id);
}

/** Returns undefined if the popup has nothing to display or its image can't be loaded. */
async function createPopupModal({
  type,
  popupData,
  ...message
}: MarketingPopup): Promise<ModalScreen | undefined> {
  if (type === PopupTypes.LEVEL_TAKEOVER) {
    if (!popupData?.levelInfo) return undefined;
    const {_id, level, rewards} = popupData.levelInfo;
    return {screen: NAVIGATION_SCREENS.LOYALTY.LEVEL_TAKEOVER, inputs: {_id, level, rewards}};
  }

  const {title, body, buttonCopy, analyticsTag, image} = message;
  // Skip empty popups. They may be a newer type that this version of the app doesn't support.
  if (!title && !body && !image?.path) return undefined;
  const {uri, cached, aspectRatio} = await prefetchImage(image?.path);
  if (image?.path && !cached) return undefined;
  return {
    screen: NAVIGATION_SCREENS.GENERAL.MARKETING_MODAL,
    inputs: {title, body, buttonCopy, analyticsTag, imageSrc: uri, aspectRatio},
  };
}
