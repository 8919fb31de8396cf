import {useRef} from 'react';

import {showFailure, showNagAlert, startAttempt, useNavigation} from '@/app/navigation';
import {NagAlertTypes} from '@/constants';
import type {OperationError} from '@/utils';

/** Sends the picks once, says what came of it, and leaves when they are in. */
export function useSubmitPicks() {
  const isSending = useRef(false);
  const {isHere, pop} = useNavigation();

  return async (send: () => Promise<{error?: OperationError | null}>, success: string) => {
    if (isSending.current) return;
    isSending.current = true;
    startAttempt();
    const {error} = await send();
    isSending.current = false;
    if (error) return showFailure(error);
    showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: success});
    if (isHere()) void pop();
  };
}
