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

async function pageOf({type, popupData, ...message}: MarketingPopup): Promise<ModalScreen | undefined> {
  if (type === PopupTypes.LEVEL_TAKEOVER) {
    if (!popupData?.levelInfo) return undefined;
    const {_id, level, rewards} = popupData.levelInfo;
    return {screen: NAVIGATION_SCREENS.LOYALTY.LEVEL_TAKEOVER, inputs: {_id, level, rewards}};
  }
  const {title, body, buttonCopy, analyticsTag, image} = message;
  // A kind that is newer than this client may say it all in members that we don't know.
  if (!title && !body && !image?.path) return undefined;
  const picture = await prefetchImage(image?.path);
  // Without its picture the message would be half of what was meant.
  if (image?.path && !picture.cached) return undefined;
  return {
    screen: NAVIGATION_SCREENS.GENERAL.MARKETING_MODAL,
    inputs: {title, body, buttonCopy, analyticsTag, imageSrc: picture.uri, aspectRatio: picture.aspectRatio},
  };
}

const waiting = new Set<string>();

async function show({id, userId, popup}: UnseenPopup, place: string | undefined) {
  waiting.add(id);
  const page = await pageOf(popup);
  const isMeant = () => isSignedInAs(userId);
  if (!page || (await openWhenIdle(page, {screenId: place, isStillRelevant: isMeant})))
    store.dispatch(removeUnseenPopup({id}));
  waiting.delete(id);
}

/**
 * Opens what the server wants the player to see next, of any kind unless some are named, as soon as it is in nobody's
 * way at this place. Resolves to whether it had anything.
 */
export async function showNextPopup(popupTypes?: PopupTypes[], place = navigation.getRootScreenId()) {
  const {popup} = await communicationService.nextPopup({popupTypes});
  if (!popup) return false;
  const unseen = {id: nanoid(), userId: getSignedInUserId(), popup};
  store.dispatch(addUnseenPopup(unseen));
  void show(unseen, place);
  return true;
}

/** What the player had no time for when the client last ran. */
export function showUnseenPopups(place: string) {
  const unseen = selectUnseenPopups(store.getState()).filter(
    ({id, userId}) => isSignedInAs(userId) && !waiting.has(id),
  );
  unseen.forEach(each => void show(each, place));
  return unseen.length > 0;
}
