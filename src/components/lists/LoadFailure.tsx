import {View} from 'react-native';

import {SecondaryButton} from '@/components/buttons/SecondaryButton';
import {withoutMarkup} from '@/components/text/markup';
import {TextWrapper} from '@/components/text/TextWrapper';
import {useAnnouncement} from '@/components/useAnnouncement';
import {t} from '@/i18n';
import type {OperationError} from '@/utils/errors';
import {getNagAlertMessage} from '@/utils/messages';

import {themedStyles} from './lists.styles';

const {styles} = themedStyles;

/** Stands where rows are missing, and gets them. */
export function LoadFailure({error, retry}: {error: OperationError; retry?: () => void}) {
  const text = t(getNagAlertMessage({error}).i18nKey);
  useAnnouncement(withoutMarkup(text));
  return (
    <View role="alert" style={styles.failure}>
      <TextWrapper style={styles.failureText}>{text}</TextWrapper>
      {retry && <SecondaryButton text={{i18nKey: 'lobby.tryReload'}} style={styles.retry} onPress={retry} />}
    </View>
  );
}
