/*
 * Checks a password against the rules selected for the edition: `sports_tessel` requires only
 * `passwordLength`, while the default requires all three. `passwordRules` also serves as the
 * display list.
 */
import {Product} from '@/constants/edition';
import {validatePassword} from '@/utils';

const allRules = ['passwordLength', 'passwordLetter', 'passwordNumber'] as const;

/** The password rules of this edition, in display order. */
export const passwordRules = Product.select<readonly (typeof allRules)[number][]>({
  default: allRules,
  sports_tessel: ['passwordLength'],
});

export function isAcceptablePassword(password: string) {
  const results = validatePassword(password);
  return passwordRules.every(rule => results[rule]);
}
