/*
 * Feeds `showNextPopup` one server reply per row and compares the inputs of the modals it opens.
 * The navigation spies present the player as idle on the root screen, so a popup that can be
 * displayed opens without delay.
 */
import {waitFor} from '@testing-library/react-native';

import {images} from '@/platform/images';
import {navigation} from '@/platform/navigation';
import {communicationService} from '@/services/CommunicationService';
import type {MarketingPopup} from '@/services/records';
import {selectUnseenPopups, store} from '@/store';

import {showNextPopup} from './nextPopup';

const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
jest.spyOn(navigation, 'getRootScreenId').mockReturnValue('tab');
jest.spyOn(navigation, 'isOpen').mockReturnValue(true);
jest.spyOn(navigation, 'isOnTop').mockReturnValue(true);
jest.spyOn(navigation, 'waitForNavigation').mockResolvedValue();
const nextPopup = jest.spyOn(communicationService, 'nextPopup');
// Loading succeeds for `good.png` alone. For `bad.png` the popup counts as undisplayable and no
// modal opens.
jest.spyOn(images, 'prefetch').mockImplementation(async uri => uri.endsWith('good.png'));
// A size of 3 by 2 gives the expected `aspectRatio` of 1.5.
jest.spyOn(images, 'getSize').mockResolvedValue({width: 3, height: 2});

const levelInfo = {_id: 'global', level: 4, rewards: 'A boost'};
const sale = {type: 'general', title: 'Sale', buttonCopy: 'OK'};

test.each<[string, MarketingPopup | undefined, object[]]>([
  ['no popup', undefined, []],
  ['a level takeover', {type: 'levelTakeover', popupData: {levelInfo}}, [levelInfo]],
  ['a level takeover without level data', {type: 'levelTakeover'}, []],
  ['an unknown popup type without text', {type: 'raffle', buttonCopy: 'JOIN'}, []],
  ['a message without an image', sale, [{title: 'Sale', buttonCopy: 'OK', imageSrc: ''}]],
  [
    'a message with an image',
    {...sale, image: {path: 'https://a.test/good.png'}},
    [{imageSrc: 'https://a.test/good.png', aspectRatio: 1.5}],
  ],
  ["a message whose image can't be loaded", {...sale, image: {path: 'https://a.test/bad.png'}}, []],
])(
  'showNextPopup opens the popup from the server only if it can be displayed: %s',
  async (_, popup, expectedInputs) => {
    showModal.mockClear();
    nextPopup.mockResolvedValue({popup});
    // The result depends on whether the server sent a popup, so it is true even for one that can't
    // be displayed.
    expect(await showNextPopup(['levelTakeover'])).toBe(Boolean(popup));
    expect(nextPopup).toHaveBeenLastCalledWith({popupTypes: ['levelTakeover']});
    // `showNextPopup` doesn't wait for the modal. The popup leaves the store once it has opened or
    // proved undisplayable, so after this the modal calls are final.
    await waitFor(() => expect(selectUnseenPopups(store.getState())).toEqual([]));
    expect(showModal.mock.calls.map(([{children}]) => children[0]?.inputs)).toMatchObject(expectedInputs);
  },
);
