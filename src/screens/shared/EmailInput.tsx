import type {ComponentProps} from 'react';

import {OnboardingInput} from '@/components';

type Props = Omit<ComponentProps<typeof OnboardingInput>, 'onChangeText'> & {
  onChangeText: (email: string) => void;
};

/** Text field for an email address. Trims the space that keyboards add after autocompleting an address. */
export const EmailInput = ({onChangeText, ...props}: Props) => (
  <OnboardingInput
    keyboardType="email-address"
    autoComplete="email"
    textContentType="emailAddress"
    {...props}
    onChangeText={text => onChangeText(text.trim())}
  />
);
