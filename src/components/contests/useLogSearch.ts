import {useEffect} from 'react';

import {EverGreenSectionTypes} from '@/constants/schema';
import {keyboard} from '@/platform/keyboard';
import {useGoogleAnalyticsService} from '@/services';

type Search = {type?: string; searchKey?: string; searchTerm?: string};

/** Logs the search term when the keyboard closes instead of after each keystroke. */
export function useLogSearch({type, searchKey, searchTerm}: Search) {
  const googleAnalyticsService = useGoogleAnalyticsService();

  useEffect(() => {
    if (type === EverGreenSectionTypes.matchups || !searchTerm) return;
    return keyboard.onHide(() => void googleAnalyticsService.logSearch({searchKey, searchTerm}));
  }, [googleAnalyticsService, type, searchKey, searchTerm]);
}
