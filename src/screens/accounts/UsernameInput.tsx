import type {ComponentProps} from 'react';

import {OnboardingInput} from '@/components';

type Props = Omit<ComponentProps<typeof OnboardingInput>, 'onChangeText'> & {
  onChangeText: (username: string) => void;
};

/** Trims the text, because keyboards add a space after a suggested word. */
export const UsernameInput = ({onChangeText, ...props}: Props) => (
  <OnboardingInput
    maxLength={15}
    autoComplete="off"
    {...props}
    onChangeText={text => onChangeText(text.trim())}
  />
);
