import {communicationService} from './CommunicationService';
import {testRequests} from '@/testing/requests';

// Jest hoists this call above the imports, so the factory can't use `appInfo` and has to repeat
// its values.
jest.mock('@/platform/device', () => ({
  readDeviceInfo: async () => ({platform: 'ios', appVersion: '1.2.3'}),
}));

const appInfo = {platform: 'ios', appVersion: '1.2.3'};

// Without an argument, `popupTypes` is undefined and the expected body has only the device fields.
testRequests(
  {
    'nextPopup without popup types': [
      () => communicationService.nextPopup(),
      'POST /api/v1/communication/popups/next',
      {body: appInfo},
    ],
    'nextPopup with a popup type': [
      () => communicationService.nextPopup({popupTypes: ['levelTakeover']}),
      'POST /api/v1/communication/popups/next',
      {body: {...appInfo, popupTypes: ['levelTakeover']}},
    ],
  },
  {getHostedService: () => communicationService},
);
