import type {ComponentProps} from 'react';

import {OnboardingInput} from '@/components';

type Props = Omit<ComponentProps<typeof OnboardingInput>, 'onChangeText'> & {
  onChangeText: (name: string) => void;
};

/** Suggestions of the keyboard end in a blank, which no name has. */
export const UsernameInput = ({onChangeText, ...props}: Props) => (
  <OnboardingInput
    maxLength={15}
    autoComplete="off"
    {...props}
    onChangeText={text => onChangeText(text.trim())}
  />
);
