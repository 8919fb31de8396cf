import {useRef, type ComponentProps} from 'react';
import type {TextInput} from 'react-native';

import {EntryFeeInput, PressableOpacity} from '@/components';
import {t} from '@/i18n';
import {focusInput} from '@/platform/keyboard';

type Props = Omit<ComponentProps<typeof EntryFeeInput>, 'accessibilityLabel' | 'entryFeeRef'>;

/** The field is as narrow as its amount, so all of its row leads into it. */
export function FeeField(props: Props) {
  const field = useRef<TextInput>(null);
  return (
    <PressableOpacity accessible={false} activeOpacity={1} onPress={() => focusInput(field.current)}>
      <EntryFeeInput
        {...props}
        entryFeeRef={field}
        accessibilityLabel={t('pickSelection.multiLineReviewEntry.entryFee')}
      />
    </PressableOpacity>
  );
}
