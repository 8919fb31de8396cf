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
  /** Until what it gives back is settled, there is a spinner. */
  retry?: () => unknown;
};

/** Stands where rows are missing, also while they are tried again by themselves, and gets them. */
export function LoadFailure({error, retry}: Props) {
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  if (!isBusy)
    return <Failure error={error} retry={retry && (() => void runIfNotBusy(async () => retry()))} />;
  return (
    <View style={styles.firstPage}>
      <LoadingSpinner loading />
    </View>
  );
}

/** Read out each time that it comes. */
function Failure({error, retry}: Pick<Props, 'error'> & {retry?: () => void}) {
  // A connection that is back may be used before this is drawn again: the reason stays.
  const text = useMemo(() => t(getNagAlertMessage({error: toDisplayedError(error)}).i18nKey), [error]);
  useScreenReaderAnnouncement(stripMarkup(text));
  return (
    <View role="alert" style={styles.failure}>
      <TextWrapper style={styles.failureText}>{text}</TextWrapper>
      {retry && <SecondaryButton text={{i18nKey: 'lobby.tryReload'}} style={styles.retry} onPress={retry} />}
    </View>
  );
}
