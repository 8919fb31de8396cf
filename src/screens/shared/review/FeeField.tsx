import {useRef, type ComponentProps, type RefObject} from 'react';
import type {TextInput} from 'react-native';

import {EntryFeeInput, PressableOpacity} from '@/components';
import {t} from '@/i18n';
import {typeInto} from '@/platform/keyboard';

type Props = Omit<ComponentProps<typeof EntryFeeInput>, 'accessibilityLabel' | 'entryFeeRef'> & {
  field?: RefObject<TextInput | null>;
};

/** The field is as narrow as its amount, so all of its row leads into it. */
export function FeeField({field, ...props}: Props) {
  const ownField = useRef<TextInput>(null);
  const entryFeeRef = field ?? ownField;
  return (
    <PressableOpacity accessible={false} activeOpacity={1} onPress={() => typeInto(entryFeeRef.current)}>
      <EntryFeeInput
        {...props}
        entryFeeRef={entryFeeRef}
        accessibilityLabel={t('pickSelection.multiLineReviewEntry.entryFee')}
      />
    </PressableOpacity>
  );
}
