/*
 * Holds the values of an identity form as strings and decides whether they can be submitted. One
 * table maps each field to its check, and the check of a single field and the check of the whole
 * draft both go through it, so they can't disagree. The birthday also needs a check of the
 * combined date, because its parts can be valid one by one without forming a real date.
 */
import type {IdentityDetails} from '@/services/records';
import {validateDate, validateDay, validateMonth, validateState, validateYear, validateZip} from '@/utils';

export type IdentityDraft = Required<IdentityDetails>;

export type Field = keyof IdentityDraft;

export const emptyIdentityDraft: IdentityDraft = {
  firstName: '',
  lastName: '',
  address: '',
  zip: '',
  city: '',
  state: '',
  dobMonth: '',
  dobDay: '',
  dobYear: '',
  ssnLast4: '',
};

const isFilled = (text: string) => text.trim() !== '';

const validators: Record<Field, (text: string) => boolean> = {
  firstName: isFilled,
  lastName: isFilled,
  address: isFilled,
  zip: validateZip,
  city: isFilled,
  state: validateState,
  dobMonth: validateMonth,
  dobDay: validateDay,
  dobYear: validateYear,
  // This field is optional: '' passes, while '123' fails on its length.
  ssnLast4: text => text === '' || text.length === 4,
};

export const isFieldValid = (field: Field, text: string) => validators[field](text);

/**
 * Pads a lone digit from 1 to 9, so '5' becomes '05'. '0', '05' and '12' stay unchanged, which
 * lets players type the zero themselves.
 */
export const addLeadingZero = (text: string) => text.replace(/^[1-9]$/, '0$&');

/** Removes the trailing spaces that keyboard suggestions add. */
export const trimTextFields = (draft: IdentityDraft): IdentityDraft => ({
  ...draft,
  firstName: draft.firstName.trim(),
  lastName: draft.lastName.trim(),
  address: draft.address.trim(),
  city: draft.city.trim(),
});

const isBirthdayValid = ({dobYear: year, dobMonth: month, dobDay: day}: IdentityDraft) =>
  validateDate({year, month, day});

/** Returns true if the month, day, and year are valid individually but the date doesn't exist, such as 02/30/1990. */
export const isBirthdayImpossible = (draft: IdentityDraft) => {
  const datePartFields = ['dobMonth', 'dobDay', 'dobYear'] as const;
  const areDatePartsValid = datePartFields.every(field => isFieldValid(field, draft[field]));
  // An incomplete date returns false here, because its parts fail first.
  return areDatePartsValid && !isBirthdayValid(draft);
};

export const isDraftValid = (draft: IdentityDraft) => {
  const fields = Object.keys(validators) as Field[];
  return fields.every(field => isFieldValid(field, draft[field])) && isBirthdayValid(draft);
};
