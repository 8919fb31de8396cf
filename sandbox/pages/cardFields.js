/* Simulates the payment provider's hosted card fields. Supports only what the app's card form uses:

   paysafe.fields.setup(key, {environment, fields, style}, (instance, error) => …)
   instance.fields('cvv cardNumber expiryDate')   .on(event, handler)   .valid(handler)   .invalid(handler)
   instance.fields.cvv, .cardNumber, .expiryDate   .isEmpty()   .isValid()
   instance.getCardBrand()
   instance.tokenize({vault}, (instance, error, result) => result.token)

   Event handlers receive (instance, {target: {fieldName, containerElement}}). While the player types, an empty or
   incomplete field isn't reported as invalid. Cards whose number ends in 0002 are declined. */
(() => {
  // `findBrand` tests `start` against the digits typed so far, so the brand is known after one or
  // two of them: "4" is already Visa, while "3" matches nothing until it becomes "34" or "37".
  // `length` and `cvv` count digits.
  const brands = [
    {name: 'American Express', code: 'AM', start: /^3[47]/, length: 15, cvv: 4},
    {name: 'Visa', code: 'VI', start: /^4/, length: 16, cvv: 3},
    {name: 'MasterCard', code: 'MC', start: /^(5[1-5]|2[2-7])/, length: 16, cvv: 3},
    {name: 'Discover', code: 'DI', start: /^6/, length: 16, cvv: 3},
  ];
  const getDigits = text => text.replace(/\D/g, '');
  const findBrand = number => brands.find(({start}) => start.test(number));

  /** Checks the last digit of a card number with the Luhn algorithm. */
  const hasValidChecksum = number => {
    // Reversing puts the check digit at index 0, so doubling starts with the second digit from the
    // right. Subtracting 9 from a two-digit product equals adding its digits: 8 doubles to 16,
    // which counts as 1 + 6 = 7.
    const checksum = [...number].reverse().reduce((sum, digit, i) => {
      const value = Number(digit) * (i % 2 ? 2 : 1);
      return sum + (value > 9 ? value - 9 : value);
    }, 0);
    return checksum % 10 === 0;
  };

  const parseExpiryDate = text => {
    // Anything but exactly four digits yields month 0, which fails the range check in `rules`. For
    // example, "12 / 30" becomes "1230" and then month 12 of 2030.
    const [month = 0, year = 0] = (getDigits(text).match(/^(\d\d)(\d\d)$/) || []).slice(1).map(Number);
    return {month, year: 2000 + year};
  };

  function createField(name, {selector, placeholder = ''}, style, {isValidText, isFull}, instance) {
    const containerElement = document.querySelector(selector);
    const input = document.createElement('input');
    Object.assign(input, {placeholder, inputMode: 'numeric', autocomplete: 'off'});
    input.setAttribute('aria-label', name);
    input.style.cssText =
      'width:100%;height:100%;padding:0;border:0;outline:0;background:transparent;font-family:inherit;';
    Object.entries(style.input || {}).forEach(([key, value]) => input.style.setProperty(key, value));
    containerElement.append(input);

    const handlers = {};
    const notify = event =>
      (handlers[event] || []).forEach(handler =>
        handler(instance, {target: {fieldName: name, containerElement}}),
      );
    /** The last reported validity: 'Valid' or 'Invalid'. Becomes undefined when the field is cleared. */
    let reportedValidity;
    const reportValidity = isEditingFinished => {
      const validity = isValidText(input.value) ? 'Valid' : 'Invalid';
      if (validity === reportedValidity) return;
      const isStillTyping = !isEditingFinished || !input.value;
      const wasValid = reportedValidity === 'Valid';
      // Holds back "Invalid" while the player types or if the field is empty, unless the field was
      // valid before. Typing "12" as the expiry date reports nothing, but deleting a digit from a
      // date already reported as valid reports "Invalid" at once.
      if (validity === 'Invalid' && isStillTyping && !wasValid) return;
      reportedValidity = validity;
      notify(validity);
    };
    input.addEventListener('focus', () => notify('Focus'));
    input.addEventListener('blur', () => reportValidity(true));
    input.addEventListener('input', () => {
      if (name === 'expiryDate') {
        // The separator appears only with the third digit: "12" stays as it is, and "123" becomes
        // "12 / 3". Deleting that 3 also removes the separator, so the player can go on deleting.
        input.value = getDigits(input.value)
          .slice(0, 4)
          .replace(/^(\d\d)(\d)/, '$1 / $2');
      }
      // A full field counts as finished, so a wrong number is reported at its last digit instead
      // of on blur.
      reportValidity(isFull(getDigits(input.value)));
      // This must follow the report. Resetting first would make `wasValid` false, and clearing a
      // valid field would no longer report "Invalid".
      if (!input.value) reportedValidity = undefined;
      notify('FieldValueChange');
    });
    const field = {
      on: (event, handler) => {
        (handlers[event] = handlers[event] || []).push(handler);
        return field;
      },
      valid: handler => field.on('Valid', handler),
      invalid: handler => field.on('Invalid', handler),
      isEmpty: () => !input.value,
      isValid: () => Boolean(isValidText(input.value)),
      getValue: () => input.value,
    };
    return field;
  }

  const createError = (code, displayMessage) => ({code, displayMessage});

  function setup(key, {fields, style = {}}, onReady) {
    // The sandbox's keys are JSON Web Tokens, which have three parts.
    if (String(key).split('.').length !== 3) {
      return setTimeout(
        () => onReady(null, createError('unknownMerchant', 'Nobody takes cards with this key.')),
        50,
      );
    }
    // `instance.fields` is a function that also carries the fields as properties, which the loop
    // over `rules` adds. It can therefore be called with names or read as `instance.fields.cvv`.
    const instance = {
      fields: names => {
        const selectedFields = names.split(/\s+/).map(name => instance.fields[name]);
        const all = {};
        for (const method of ['on', 'valid', 'invalid']) {
          all[method] = (...parameters) => {
            selectedFields.forEach(field => field[method](...parameters));
            return all;
          };
        }
        return all;
      },
    };
    const getCardNumber = () => getDigits(instance.fields.cardNumber.getValue());
    // Without a matching brand, the fallback lengths still tell when a field is full, while the
    // empty name makes the card number invalid.
    const getBrand = () => findBrand(getCardNumber()) || {name: '', length: 16, cvv: 3};
    // The rules look up the brand whenever they run, so the CVV depends on the current card
    // number: four digits are valid for a number starting with 34, but not for one starting with
    // 4.
    const rules = {
      cardNumber: {
        isFull: text => text.length >= getBrand().length,
        isValidText: text => {
          const number = getDigits(text);
          const {name, length} = getBrand();
          return name && number.length === length && hasValidChecksum(number);
        },
      },
      expiryDate: {
        isFull: text => text.length === 4,
        isValidText: text => {
          const {month, year} = parseExpiryDate(text);
          // `Date` counts months from 0, so the parsed month points to the first day of the next
          // one. A card for 12/30 gives January 1, 2031, and stays valid through the end of
          // December.
          return month >= 1 && month <= 12 && new Date(year, month) > new Date();
        },
      },
      cvv: {
        isFull: text => text.length >= getBrand().cvv,
        isValidText: text => getDigits(text).length === getBrand().cvv,
      },
    };
    // Every name in `rules` needs an entry with a `selector` in the `fields` passed to `setup`,
    // because `createField` destructures it.
    for (const name of Object.keys(rules)) {
      instance.fields[name] = createField(name, fields[name], style, rules[name], instance);
    }
    instance.getCardBrand = () => getBrand().name;
    instance.tokenize = (options, onResult) =>
      setTimeout(() => {
        // The fields are read when the timer fires, so edits made within those 300 ms still count.
        const number = getCardNumber();
        const isComplete = Object.keys(rules).every(name => instance.fields[name].isValid());
        if (!isComplete)
          return onResult(instance, createError('incomplete', 'Please complete the card details.'));
        if (number.endsWith('0002'))
          return onResult(instance, createError('declined', 'Your card was declined.'));
        const card = {
          cardType: number.startsWith('4000') ? 'VD' : getBrand().code,
          lastDigits: number.slice(-4),
          ...parseExpiryDate(instance.fields.expiryDate.getValue()),
        };
        // Encodes a value as unpadded Base64url, like the parts of a JSON Web Token. The middle
        // part of the token contains the card type, last four digits and expiry date, but neither
        // the full number nor the CVV.
        const encodePart = value =>
          btoa(JSON.stringify(value)).replace(/\+/g, '-').replace(/\//g, '_').replace(/=/g, '');
        return onResult(instance, null, {token: `${encodePart({alg: 'none'})}.${encodePart(card)}.card`});
      }, 300);
    return setTimeout(() => onReady(instance), 100);
  }

  window.paysafe = {fields: {setup}};
})();
