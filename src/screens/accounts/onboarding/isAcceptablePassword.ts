import {Product} from '@/constants/edition';
import {validatePassword} from '@/utils';

const allRules = ['passwordLength', 'passwordLetter', 'passwordNumber'] as const;

/** What a password needs in this edition, in the order of its list. */
export const passwordRules = Product.select<readonly (typeof allRules)[number][]>({
  default: allRules,
  sports_tessel: ['passwordLength'],
});

export function isAcceptablePassword(password: string) {
  const verdicts = validatePassword(password);
  return passwordRules.every(rule => verdicts[rule]);
}
