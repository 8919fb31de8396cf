import type {IdentityDetails} from '@/services/records';
import {validateDate, validateDay, validateMonth, validateState, validateYear, validateZip} from '@/utils';

/** As typed: the form's texts, empty at first. */
export type IdentityDraft = Required<IdentityDetails>;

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

const rules: Record<keyof IdentityDraft, (text: string) => boolean> = {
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

/** How many digits a field holds at most. */
const digits: {[field in keyof IdentityDraft]?: number} = {
  zip: 5,
  dobMonth: 2,
  dobDay: 2,
  dobYear: 4,
  ssnLast4: 4,
};

export const isFieldValid = (field: keyof IdentityDraft, text: string) => rules[field](text);

/** What a field keeps of what is typed or pasted into it. */
function cleaned(field: keyof IdentityDraft, text: string) {
  if (!digits[field]) return text;
  const typed = text.replace(/\D/g, '');
  // The whole number, where its end is asked for.
  if (field === 'ssnLast4' && typed.length === 9) return typed.slice(-4);
  return typed.slice(0, digits[field]);
}

/** Where the focus goes by itself once a field holds all that it can. */
const followers: {[field in keyof IdentityDraft]?: keyof IdentityDraft} = {
  zip: 'city',
  state: 'dobMonth',
  dobMonth: 'dobDay',
  dobDay: 'dobYear',
  dobYear: 'ssnLast4',
};

type Entered = {change: Partial<IdentityDraft>; next?: keyof IdentityDraft};

/**
 * What is typed or pasted into a field, and which one is next. Digits behind a whole month or day belong there: they come
 * with a pasted date, or from quick fingers before the focus has moved.
 */
export function applyFieldInput(draft: IdentityDraft, field: keyof IdentityDraft, entered: string): Entered {
  const text = cleaned(field, entered);
  const change = {[field]: text};
  const next = followers[field];
  if (!next || !isFieldValid(field, text)) return {change};
  // Who chooses the state last would find the keyboard over the button that goes on.
  if (field === 'state' && isFieldValid(next, draft[next])) return {change};
  const rest = field === 'dobMonth' || field === 'dobDay' ? entered.replace(/\D/g, '').slice(2) : '';
  if (!rest) return {change, next};
  const further = applyFieldInput(draft, next, draft[next] + rest);
  return {change: {...change, ...further.change}, next: further.next ?? next};
}

/** What becomes of a month or day that is left with one digit. */
export const addLeadingZero = (text: string) => text.replace(/^[1-9]$/, '0$&');

/** What the form sends. The keyboard's suggestions end in a blank, which belongs to no name. */
export const trimTextFields = (draft: IdentityDraft): IdentityDraft => ({
  ...draft,
  firstName: draft.firstName.trim(),
  lastName: draft.lastName.trim(),
  address: draft.address.trim(),
  city: draft.city.trim(),
});

/** All three parts may be right and the day still not exist. */
const isBirthDate = ({dobYear: year, dobMonth: month, dobDay: day}: IdentityDraft) =>
  validateDate({year, month, day});

export const hasInvalidDate = (draft: IdentityDraft) =>
  (['dobMonth', 'dobDay', 'dobYear'] as const).every(part => isFieldValid(part, draft[part])) &&
  !isBirthDate(draft);

export const isComplete = (draft: IdentityDraft) =>
  (Object.keys(rules) as (keyof IdentityDraft)[]).every(field => isFieldValid(field, draft[field])) &&
  isBirthDate(draft);
