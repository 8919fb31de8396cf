import {ContestTypes, PickEmPrizeTypes} from '@/constants/schema';
import {useClientBackendService, useConfigService} from '@/services';
import type {CreatedEntry} from '@/services/records';
import {readTimeout, withTimeout} from '@/utils';

import type {EntryPurchase} from './entryPurchase';

export function useFetchWheelLayout() {
  const clientBackendService = useClientBackendService();
  const configService = useConfigService();

  /** Fetches the layout of the entry's wheel. Returns an empty object if there is no wheel or the request fails. */
  const fetchWheelLayout = async ({contestType, prizeType}: EntryPurchase, entry: CreatedEntry) => {
    if (contestType !== ContestTypes.multiLine || prizeType !== PickEmPrizeTypes.wheels) return {};
    const {options} = entry.prizeData?.[configService.getValue('defaults.groupId', '')] ?? {};
    const request = clientBackendService.getMultiLineWheelsLayout({prize: {options}});
    const response = await withTimeout(request, readTimeout).catch(() => undefined);
    const layout = response?.layout;
    return Array.isArray(layout) ? {wheelLayout: layout} : {};
  };

  return {fetchWheelLayout};
}
