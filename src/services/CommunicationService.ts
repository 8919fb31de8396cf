/*
 * Asks the backend which popup to show next, posting the device's platform and app version with an
 * optional filter of popup types.
 */
import type {PopupTypes} from '@/constants/presentation';
import {getDeviceInfo} from '@/utils/device';

import {HostedService} from './HostedService';
import {networkingService} from './networking';
import type {NextPopupResponse, NextPopupRequest} from './records';

export class CommunicationService extends HostedService {
  static endpoints = {nextPopup: '/api/v1/communication/popups/next'};

  /** Returns the next popup for the player. Set `popupTypes` to get only certain types. */
  async nextPopup({popupTypes}: {popupTypes?: PopupTypes[]} = {}) {
    // Other device details aren't sent. If reading them fails, the promise rejects and no request
    // is made.
    const {platform, appVersion} = await getDeviceInfo();
    const data: NextPopupRequest = {platform, appVersion, popupTypes};
    return networkingService.post<NextPopupResponse>({
      url: this.baseURL + CommunicationService.endpoints.nextPopup,
      data,
    });
  }
}

export const communicationService = new CommunicationService();
