import {useMemo} from 'react';
import {View} from 'react-native';

import {SecondaryButton} from '@/components/buttons/SecondaryButton';
import {withoutMarkup} from '@/components/text/markup';
import {TextWrapper} from '@/components/text/TextWrapper';
import {LoadingSpinner} from '@/components/LoadingSpinner';
import {useAnnouncement} from '@/components/useAnnouncement';
import {t} from '@/i18n';
import {reasonOf} from '@/navigation/messages';
import type {OperationError} from '@/utils/errors';
import {getNagAlertMessage} from '@/utils/messages';
import {useOneAtATime} from '@/utils/useOneAtATime';

import {styles} from './lists.styles';

type Props = {
  error: OperationError;
  /** Until what it gives back is settled, there is a spinner. */
  retry?: () => unknown;
};

/** Stands where rows are missing, also while they are tried again by themselves, and gets them. */
export function LoadFailure({error, retry}: Props) {
  const {oneAtATime, isBusy} = useOneAtATime();
  if (!isBusy) return <Failure error={error} retry={retry && (() => void oneAtATime(async () => retry()))} />;
  return (
    <View style={styles.firstPage}>
      <LoadingSpinner loading />
    </View>
  );
}

/** Read out each time that it comes. */
function Failure({error, retry}: Pick<Props, 'error'> & {retry?: () => void}) {
  // A connection that is back may be used before this is drawn again: the reason stays.
  const text = useMemo(() => t(getNagAlertMessage({error: reasonOf(error)}).i18nKey), [error]);
  useAnnouncement(withoutMarkup(text));
  return (
    <View role="alert" style={styles.failure}>
      <TextWrapper style={styles.failureText}>{text}</TextWrapper>
      {retry && <SecondaryButton text={{i18nKey: 'lobby.tryReload'}} style={styles.retry} onPress={retry} />}
    </View>
  );
}
