import type {IdentityDetails} from '@/services/records';
import {validateDate, validateDay, validateMonth, validateState, validateYear, validateZip} from '@/utils';

export type IdentityDraft = Required<IdentityDetails>;

type Field = keyof IdentityDraft;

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
  ssnLast4: text => text === '' || text.length === 4,
};

const maxDigits: {[field in Field]?: number} = {
  zip: 5,
  dobMonth: 2,
  dobDay: 2,
  dobYear: 4,
  ssnLast4: 4,
};

/** Maps each field to the one that gets the focus next. Fields without an entry keep the focus. */
const nextFields: {[field in Field]?: Field} = {
  zip: 'city',
  state: 'dobMonth',
  dobMonth: 'dobDay',
  dobDay: 'dobYear',
  dobYear: 'ssnLast4',
};

export const isFieldValid = (field: Field, text: string) => validators[field](text);

const removeNonDigits = (text: string) => text.replace(/\D/g, '');

function sanitizeInput(field: Field, input: string) {
  const maxLength = maxDigits[field];
  if (!maxLength) return input;
  const digits = removeNonDigits(input);
  const isFullSsn = field === 'ssnLast4' && digits.length === 9;
  return isFullSsn ? digits.slice(-4) : digits.slice(0, maxLength);
}

type InputResult = {change: Partial<IdentityDraft>; nextField?: Field};

/**
 * Returns how the draft changes when the player types or pastes `input` into a field, and which field to focus next.
 *
 * Extra digits in the month or day continue in the next field. For example, pasting 12/22/2002 into the month fills in
 * the whole date.
 */
export function applyFieldInput(draft: IdentityDraft, field: Field, input: string): InputResult {
  const text = sanitizeInput(field, input);
  const change = {[field]: text};
  const nextField = nextFields[field];
  if (!nextField || !isFieldValid(field, text)) return {change};

  // Doesn't focus the birthday again, because the keyboard would cover the submit button.
  const isBirthdayAlreadyFilled = field === 'state' && isFieldValid('dobMonth', draft.dobMonth);
  if (isBirthdayAlreadyFilled) return {change};

  const isFollowedByDatePart = field === 'dobMonth' || field === 'dobDay';
  const extraDigits = isFollowedByDatePart ? removeNonDigits(input).slice(2) : '';
  if (!extraDigits) return {change, nextField};

  const nextFieldInput = draft[nextField] + extraDigits;
  const nextResult = applyFieldInput(draft, nextField, nextFieldInput);
  return {
    change: {...change, ...nextResult.change},
    nextField: nextResult.nextField ?? nextField,
  };
}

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
  return areDatePartsValid && !isBirthdayValid(draft);
};

export const isDraftValid = (draft: IdentityDraft) => {
  const fields = Object.keys(validators) as Field[];
  return fields.every(field => isFieldValid(field, draft[field])) && isBirthdayValid(draft);
};
