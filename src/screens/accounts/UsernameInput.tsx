import type {ComponentProps} from 'react';

import {OnboardingInput} from '@/components';

type Props = Omit<ComponentProps<typeof OnboardingInput>, 'onChangeText'> & {
  onChangeText: (username: string) => void;
};

/** Removes the space that keyboards add after suggested words. */
export const UsernameInput = ({onChangeText, ...props}: Props) => (
  <OnboardingInput
    maxLength={15}
    autoComplete="off"
    {...props}
    onChangeText={text => onChangeText(text.trim())}
  />
);
