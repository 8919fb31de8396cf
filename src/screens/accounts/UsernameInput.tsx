import type {ComponentProps} from 'react';

import {OnboardingInput} from '@/components';

type Props = Omit<ComponentProps<typeof OnboardingInput>, 'onChangeText'> & {
  onChangeText: (username: string) => void;
};

/** Text field for a username. Trims the text, because keyboards add a space after suggested words. */
export const UsernameInput = ({onChangeText, ...props}: Props) => (
  <OnboardingInput
    maxLength={15}
    autoComplete="off"
    {...props}
    onChangeText={text => onChangeText(text.trim())}
  />
);
