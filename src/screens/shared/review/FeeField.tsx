import {useRef, type ComponentProps} from 'react';
import type {TextInput} from 'react-native';

import {EntryFeeInput, PressableOpacity} from '@/components';
import {t} from '@/i18n';
import {focusInput} from '@/platform/keyboard';

type Props = Omit<ComponentProps<typeof EntryFeeInput>, 'accessibilityLabel' | 'entryFeeRef'>;

/**
 * Text field for the entry fee. Tapping anywhere in the row focuses the field, because the field itself is only as wide
 * as the amount.
 */
export function FeeField(props: Props) {
  const input = useRef<TextInput>(null);
  return (
    <PressableOpacity accessible={false} activeOpacity={1} onPress={() => focusInput(input.current)}>
      <EntryFeeInput
        {...props}
        entryFeeRef={input}
        accessibilityLabel={t('pickSelection.multiLineReviewEntry.entryFee')}
      />
    </PressableOpacity>
  );
}
