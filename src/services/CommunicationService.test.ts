import {communicationService} from './CommunicationService';
import {testRequests} from '@/testing/requests';

jest.mock('@/platform/device', () => ({
  readDeviceInfo: async () => ({platform: 'ios', appVersion: '1.2.3'}),
}));

const client = {platform: 'ios', appVersion: '1.2.3'};

testRequests(
  {
    'nextPopup of any type': [
      () => communicationService.nextPopup(),
      'POST /api/v1/communication/popups/next',
      {body: client},
    ],
    'nextPopup of one type': [
      () => communicationService.nextPopup({popupTypes: ['levelTakeover']}),
      'POST /api/v1/communication/popups/next',
      {body: {...client, popupTypes: ['levelTakeover']}},
    ],
  },
  {getHostedService: () => communicationService},
);
