/*
 * Runs the validators of single fields through one table of accepted and rejected texts. Dates and
 * passwords have their own tests, because one takes several fields and the other returns an
 * object.
 */
import {
  validateDate,
  validateDay,
  validateEmail,
  validateMonth,
  validatePassword,
  validatePhoneNumber,
  validateState,
  validateUsername,
  validateYear,
  validateZip,
} from './validation';

const thisYear = new Date().getFullYear();

test.each([
  [
    validateEmail,
    ['Jo.O_%+-1@mail.example.com', `${'a'.repeat(250)}@ab.de`],
    ['', 'a@b.c', 'a b@c.de', 'a@b', `${'a'.repeat(251)}@ab.de`, 'a@b.de\n'],
  ],
  [validateUsername, ['ab_1', 'a'.repeat(15)], ['abc', 'a'.repeat(16), 'ab c', 'ab-cd', 'äbcd']],
  [validateState, [' nj ', 'VI'], ['XX', '', 'N J']],
  [validateMonth, ['01', '12'], ['1', '13', '00', 'ab']],
  [validateDay, ['01', '31'], ['00', '32', '5']],
  [validateYear, [String(thisYear), '1900'], [String(thisYear + 1), '99', 'abcd']],
  [validatePhoneNumber, ['5551234567'], ['555123456', '+15551234567']],
  [validateZip, ['07030'], ['7030', '07030-1', 'abcde']],
])('%p accepts %j and rejects %j', (validate, validTexts, invalidTexts) => {
  // Comparing the wrongly judged texts with an empty list makes a failure show which texts they
  // are.
  expect(validTexts.filter(text => !validate(text))).toEqual([]);
  expect(invalidTexts.filter(text => validate(text))).toEqual([]);
});

// February 29 exists in 2024 but not in 2023. The last date exists, but its month lacks the
// leading zero.
test('validateDate rejects dates that do not exist', () => {
  expect(validateDate({year: '2024', month: '02', day: '29'})).toBe(true);
  expect(validateDate({year: '2023', month: '02', day: '29'})).toBe(false);
  expect(validateDate({year: '2023', month: '2', day: '28'})).toBe(false);
});

test('validatePassword returns which requirements the password meets', () => {
  expect(validatePassword('abcdef')).toEqual({
    passwordLength: true,
    passwordLetter: true,
    passwordNumber: false,
    valid: false,
  });
  // Six characters are just enough, and a single digit suffices.
  expect(validatePassword('abcde1').valid).toBe(true);
});
