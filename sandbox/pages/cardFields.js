/* The payment provider's hosted card fields, as far as the client's card form uses them:

   paysafe.fields.setup(key, {environment, fields, style}, (instance, error) => …)
   instance.fields('cvv cardNumber expiryDate')   .on(event, handler)   .valid(handler)   .invalid(handler)
   instance.fields.cvv, .cardNumber, .expiryDate   .isEmpty()   .isValid()
   instance.getCardBrand()
   instance.tokenize({vault}, (instance, error, result) => result.token)

   Handlers get (instance, {target: {fieldName, containerElement}}). A field is told to be invalid once it is full, left
   or no longer valid, not while somebody is typing. A number that ends in 0002 is declined. */
(() => {
  const brands = [
    {name: 'American Express', code: 'AM', start: /^3[47]/, length: 15, cvv: 4},
    {name: 'Visa', code: 'VI', start: /^4/, length: 16, cvv: 3},
    {name: 'MasterCard', code: 'MC', start: /^(5[1-5]|2[2-7])/, length: 16, cvv: 3},
    {name: 'Discover', code: 'DI', start: /^6/, length: 16, cvv: 3},
  ];
  const digits = text => text.replace(/\D/g, '');
  const brandOf = number => brands.find(({start}) => start.test(number));

  const addsUp = number =>
    [...number].reverse().reduce((sum, digit, i) => {
      const value = Number(digit) * (i % 2 ? 2 : 1);
      return sum + (value > 9 ? value - 9 : value);
    }, 0) %
      10 ===
    0;

  const readExpiry = text => {
    const [month = 0, year = 0] = (digits(text).match(/^(\d\d)(\d\d)$/) || []).slice(1).map(Number);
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
    const tell = event =>
      (handlers[event] || []).forEach(handler =>
        handler(instance, {target: {fieldName: name, containerElement}}),
      );
    let known;
    const judge = isOver => {
      const isValid = Boolean(isValidText(input.value));
      if (isValid ? known !== 'Valid' : known === 'Valid' || (isOver && known !== 'Invalid' && input.value)) {
        known = isValid ? 'Valid' : 'Invalid';
        tell(known);
      }
    };
    input.addEventListener('focus', () => tell('Focus'));
    input.addEventListener('blur', () => judge(true));
    input.addEventListener('input', () => {
      if (name === 'expiryDate')
        input.value = digits(input.value)
          .slice(0, 4)
          .replace(/^(\d\d)(\d)/, '$1 / $2');
      judge(isFull(digits(input.value)));
      if (!input.value) known = undefined;
      tell('FieldValueChange');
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
      read: () => input.value,
    };
    return field;
  }

  const failure = (code, displayMessage) => ({code, displayMessage});

  function setup(key, {fields, style = {}}, done) {
    // Keys of the sandbox have three parts; any other one is a merchant that nobody knows.
    if (String(key).split('.').length !== 3) {
      return setTimeout(
        () => done(null, failure('unknownMerchant', 'Nobody takes cards with this key.')),
        50,
      );
    }
    const instance = {
      fields: names => {
        const chosen = names.split(/\s+/).map(name => instance.fields[name]);
        const all = {};
        for (const method of ['on', 'valid', 'invalid']) {
          all[method] = (...parameters) => {
            chosen.forEach(field => field[method](...parameters));
            return all;
          };
        }
        return all;
      },
    };
    const readNumber = () => digits(instance.fields.cardNumber.read());
    const brand = () => brandOf(readNumber()) || {name: '', length: 16, cvv: 3};
    const rules = {
      cardNumber: {
        isFull: text => text.length >= brand().length,
        isValidText: text => digits(text).length === brand().length && brand().name && addsUp(digits(text)),
      },
      expiryDate: {
        isFull: text => text.length === 4,
        isValidText: text => {
          const {month, year} = readExpiry(text);
          return month >= 1 && month <= 12 && new Date(year, month) > new Date();
        },
      },
      cvv: {
        isFull: text => text.length >= brand().cvv,
        isValidText: text => digits(text).length === brand().cvv,
      },
    };
    for (const name of Object.keys(rules)) {
      instance.fields[name] = createField(name, fields[name], style, rules[name], instance);
    }
    instance.getCardBrand = () => brand().name;
    instance.tokenize = (options, answer) =>
      setTimeout(() => {
        const number = readNumber();
        const isComplete = Object.keys(rules).every(name => instance.fields[name].isValid());
        if (!isComplete) return answer(instance, failure('incomplete', 'Please complete the card details.'));
        if (number.endsWith('0002')) return answer(instance, failure('declined', 'Your card was declined.'));
        const card = {
          cardType: number.startsWith('4000') ? 'VD' : brand().code,
          lastDigits: number.slice(-4),
          ...readExpiry(instance.fields.expiryDate.read()),
        };
        const part = value =>
          btoa(JSON.stringify(value)).replace(/\+/g, '-').replace(/\//g, '_').replace(/=/g, '');
        return answer(instance, null, {token: `${part({alg: 'none'})}.${part(card)}.card`});
      }, 300);
    return setTimeout(() => done(instance), 100);
  }

  window.paysafe = {fields: {setup}};
})();
