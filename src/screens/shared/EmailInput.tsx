import type {ComponentProps} from 'react';

import {OnboardingInput} from '@/components';

type Props = Omit<ComponentProps<typeof OnboardingInput>, 'onChangeText'> & {
  onChangeText: (email: string) => void;
};

/** Suggestions of the keyboard end in a blank, which no address has. */
export const EmailInput = ({onChangeText, ...props}: Props) => (
  <OnboardingInput
    keyboardType="email-address"
    autoComplete="email"
    textContentType="emailAddress"
    {...props}
    onChangeText={text => onChangeText(text.trim())}
  />
);
