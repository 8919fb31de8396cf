/*
 * Shows a modal with two ways to reach support, live chat and email, and leaves both actions to
 * `useContactCustomerSupport`.
 */
import {messagePageStyles as styles, PrimaryButton, SupportIcon} from '@/components';
import {t} from '@/i18n';
import type {ScreenProps} from '@/platform/navigation/types';
import {MessageModal} from '@/screens/shared/MessageModal';
import {scaledWidth} from '@/theme';

import {useContactCustomerSupport} from './useContactCustomerSupport';

export function ContactSupport({componentId}: ScreenProps) {
  // Live chat needs this screen's `componentId`, hence the arrow function around it below. The
  // title and body are passed on as translation keys, while the button labels are translated here.
  const {intercomLiveChat, emailSupport} = useContactCustomerSupport();
  return (
    <MessageModal
      componentId={componentId}
      backgroundTop={scaledWidth(40)}
      title="helpCenter.contact.title"
      body="helpCenter.contact.subtitle"
      image={<SupportIcon width={scaledWidth(311)} />}
    >
      <PrimaryButton
        text={t('helpCenter.contact.liveChat')}
        onPress={() => intercomLiveChat(componentId)}
        style={styles.button}
      />
      <PrimaryButton text={t('helpCenter.contact.email')} onPress={emailSupport} style={styles.button} />
    </MessageModal>
  );
}
