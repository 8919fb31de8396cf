import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';

dayjs.extend(customParseFormat);

export const validateEmail = (text: string) =>
  text.length <= 256 && /^[A-Z0-9._%+-]+@[A-Z0-9.-]+\.[A-Z]{2,}$/i.test(text);

export function validatePassword(text: string) {
  const passwordLength = text.length >= 6;
  const passwordLetter = /[A-Z]/i.test(text);
  const passwordNumber = /\d/.test(text);
  return {
    passwordLength,
    passwordLetter,
    passwordNumber,
    valid: passwordLength && passwordLetter && passwordNumber,
  };
}

export const validateUsername = (text: string) => /^\w{4,15}$/.test(text);

/** Every place that issues an address or an identity document, the territories included. */
const STATE_CODES =
  'AL AK AS AZ AR CA CO CT DE DC FM FL GA GU HI ID IL IN IA KS KY LA ME MH MD MA MI MN MS MO MT NE NV NH NJ NM NY NC ND MP OH OK OR PW PA PR RI SC SD TN TX UT VT VI VA WA WV WI WY'.split(
    ' ',
  );

export const validateState = (text: string) => STATE_CODES.includes(text.trim().toUpperCase());

const isNumberOfTwoDigits = (text: string, maximum: number) => {
  const number = Number.parseInt(text, 10);
  return text.length === 2 && number >= 1 && number <= maximum;
};

export const validateMonth = (text: string) => isNumberOfTwoDigits(text, 12);
export const validateDay = (text: string) => isNumberOfTwoDigits(text, 31);

export const validateYear = (text: string) =>
  text.length === 4 && Number.parseInt(text, 10) <= new Date().getFullYear();

export const validateDate = ({year, month, day}: {year: string; month: string; day: string}) =>
  dayjs(`${year}-${month}-${day}`, 'YYYY-MM-DD', true).isValid();

export const validatePhoneNumber = (text: string) => text.length === 10;

export const validateZip = (text: string) => /^\d{5}$/.test(text);
