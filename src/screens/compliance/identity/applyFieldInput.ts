import {isFieldValid, type Field, type IdentityDraft} from './identityDetails';

const maxDigits: {[field in Field]?: number} = {
  zip: 5,
  dobMonth: 2,
  dobDay: 2,
  dobYear: 4,
  ssnLast4: 4,
};

/** Maps each field to the one to focus next. Fields without an entry keep the focus. */
const nextFields: {[field in Field]?: Field} = {
  zip: 'city',
  state: 'dobMonth',
  dobMonth: 'dobDay',
  dobDay: 'dobYear',
  dobYear: 'ssnLast4',
};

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
 * Extra digits in the month or day carry over to the next field. For example, pasting 12/22/2002 into the month fills
 * in the whole date.
 */
export function applyFieldInput(draft: IdentityDraft, field: Field, input: string): InputResult {
  const text = sanitizeInput(field, input);
  const change = {[field]: text};
  const nextField = nextFields[field];
  if (!nextField || !isFieldValid(field, text)) return {change};

  // Don't focus the birthday again, because the keyboard would cover the submit button.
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
