import {useMemo} from 'react';
import {View} from 'react-native';

import {SecondaryButton} from '@/components/buttons/SecondaryButton';
import {stripMarkup} from '@/components/text/markup';
import {TextWrapper} from '@/components/text/TextWrapper';
import {LoadingSpinner} from '@/components/LoadingSpinner';
import {useScreenReaderAnnouncement} from '@/components/useScreenReaderAnnouncement';
import {t} from '@/i18n';
import {toDisplayedError} from '@/navigation/messages';
import type {OperationError} from '@/utils/errors';
import {getNagAlertMessage} from '@/utils/messages';
import {useRunIfNotBusy} from '@/utils/useRunIfNotBusy';

import {styles} from './lists.styles';

type Props = {
  error: OperationError;
  /** Adds a retry button. A spinner replaces the message until the returned promise settles. */
  retry?: () => unknown;
};

/** Error message for content that couldn't be loaded. */
export function LoadFailure({error, retry}: Props) {
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  if (isBusy) {
    return (
      <View style={styles.firstPage}>
        <LoadingSpinner loading />
      </View>
    );
  }
  return <ErrorMessage error={error} retry={retry && (() => void runIfNotBusy(async () => retry()))} />;
}

/** Remounts after each failed retry so that screen readers announce every failure. */
function ErrorMessage({error, retry}: Pick<Props, 'error'> & {retry?: () => void}) {
  // Memoized, because the message depends on the connection but must not change when the device is back online.
  const text = useMemo(() => t(getNagAlertMessage({error: toDisplayedError(error)}).i18nKey), [error]);
  useScreenReaderAnnouncement(stripMarkup(text));
  return (
    <View role="alert" style={styles.failure}>
      <TextWrapper style={styles.failureText}>{text}</TextWrapper>
      {retry && <SecondaryButton text={{i18nKey: 'lobby.tryReload'}} style={styles.retry} onPress={retry} />}
    </View>
  );
}
