export const getDigits = (text: string) => text.replace(/\D/g, '');

/** Returns the digits of a US phone number without its country code, or `previousText` to reject the new text. */
export function removeCountryCode(text: string, previousText: string) {
  // "+1 (201) 555-0199", "001 201 555 0199", and "011 1 201 555 0199" contain the international number 12015550199.
  const [, internationalNumber] = /^(?:\+|00|011)(\d{2,})/.exec(text.replace(/[^\d+]/g, '')) ?? [];
  if (internationalNumber) {
    // Reject numbers from other countries. Their first ten digits could be someone else's US number.
    return internationalNumber.startsWith('1') ? internationalNumber.slice(1) : previousText;
  }

  const digits = getDigits(text);
  // "1-201-555-0199" has a country code, because US area codes never start with 1.
  if (digits.length > 10 && digits.startsWith('1')) return digits.slice(1);

  // Reject an 11th digit typed into a complete number.
  const isExtraDigit = (_digit: string, index: number) =>
    digits.slice(0, index) + digits.slice(index + 1) === getDigits(previousText);
  if (digits.length === 11 && [...digits].some(isExtraDigit)) return previousText;

  return digits;
}
