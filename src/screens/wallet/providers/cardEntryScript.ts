/**
 * What the card-entry page does, for the browsers of older phones too: a function of the settings that `cardEntryPage`
 * gives it. The client calls `getCardToken()`.
 */
export const cardEntryScript = `settings => {
const find = id => document.getElementById(id);
const post = message => window.ReactNativeWebView.postMessage(JSON.stringify(message));
const [cardBox, name, zip, cardError] = ['cardBox', 'name', 'zip', 'cardError'].map(find);
const boxOf = hosted => hosted.parentNode;
const hostedBoxes = ['cardNumber', 'expiryDate', 'cardCVV'].map(find).map(boxOf);
const vault = {holderName: '', billingAddress: {country: 'US', zip: ''}};
let provided;

new ResizeObserver(([size]) =>
  post({type: 'webViewHeight', value: size ? size.contentRect.height : document.documentElement.scrollHeight}),
).observe(cardBox);

function mark(box, state) {
  box.classList.toggle('error', state === 'error');
  box.classList.toggle('success', state === 'success');
}

const isNameValid = () => vault.holderName.length >= 1 && vault.holderName.length <= 160;
const isZipValid = () => /^[0-9]{5}$/.test(vault.billingAddress.zip);

function validate() {
  const isValid =
    hostedBoxes.every(box => box.classList.contains('success')) && isNameValid() && isZipValid();
  post({type: isValid ? 'inputsValid' : 'inputsInvalid', value: isValid});
  return isValid;
}

function postFocus(box) {
  const {top, left} = box.getBoundingClientRect();
  post({type: 'inputFocus', value: {top: top + window.scrollY, left: left + window.scrollX}});
}

window.getCardToken = () => {
  if (!provided) return;
  provided.tokenize({vault}, (instance, error, result) => {
    if (error) {
      cardError.hidden = false;
      post({type: 'tokenFailure', error});
    } else {
      post({type: 'tokenSuccess', value: {token: result.token, holderName: vault.holderName}});
    }
  });
};

function showBrand() {
  const isEmpty = provided.fields.cardNumber.isEmpty();
  if (isEmpty) cardError.hidden = true;
  const brand = isEmpty ? '' : provided.getCardBrand().replace(/ /g, '');
  document.querySelectorAll('[data-brand]').forEach(icon => {
    icon.hidden = icon.dataset.brand !== brand;
  });
}

function listenToProvider() {
  const {fields} = provided;
  const all = fields('cvv cardNumber expiryDate');
  all.on('Focus', (_, {target}) => postFocus(boxOf(target.containerElement)));
  all.valid((_, {target}) => {
    mark(boxOf(target.containerElement), 'success');
    validate();
  });
  all.invalid((_, {target}) => {
    mark(boxOf(target.containerElement), 'error');
    validate();
  });
  fields('cardNumber').invalid(() => (cardError.hidden = false));
  fields('cardNumber').valid(() => (cardError.hidden = true));
  fields('cardNumber').on('FieldValueChange', showBrand);
  fields('cvv').valid(() => zip.focus());
  fields('cvv').on('FieldValueChange', (_, {target}) => {
    if (!fields.cvv.isEmpty() && !fields.cvv.isValid()) mark(boxOf(target.containerElement), 'error');
  });
  all.on('FieldValueChange', (_, {target}) => {
    if (fields[target.fieldName].isEmpty()) boxOf(target.containerElement).classList.remove('error');
  });
  catchUp();
}

/** The provider's fields can be typed into before it tells of them. */
function catchUp() {
  const {fields} = provided;
  const names = ['cardNumber', 'expiryDate', 'cvv'];
  if (names.every(name => fields[name].isEmpty())) return;
  names.forEach((name, i) => fields[name].isValid() && mark(hostedBoxes[i], 'success'));
  showBrand();
  validate();
}

function setUpProvider() {
  paysafe.fields.setup(settings.key, settings.options, (instance, error) => {
    cardBox.classList.remove('waiting');
    if (error) return post({type: 'inputsSetupFailure', error});
    provided = instance;
    listenToProvider();
  });
}

name.addEventListener('input', () => {
  // iPhones make curly apostrophes of those that are typed, and suggestions end in a blank.
  vault.holderName = name.value.replace(/[\\u2018\\u2019]/g, "'").trim();
  validate();
  mark(name, name.value && !isNameValid() ? 'error' : '');
});
zip.addEventListener('input', () => {
  zip.value = zip.value.replace(/[^0-9]/g, '').slice(0, 5);
  vault.billingAddress.zip = zip.value;
  validate();
  mark(zip, zip.value && !isZipValid() ? 'error' : '');
});
zip.addEventListener('keydown', event => {
  if (event.key === 'Enter' && validate()) window.getCardToken();
});
[name, zip].forEach(input => input.addEventListener('focus', () => postFocus(input)));
find('cvvInfo').addEventListener('click', () => post({type: 'showCVVInfo'}));

function loadProvider() {
  const provider = document.createElement('script');
  provider.src = settings.script;
  const showForm = isAvailable => {
    find('form').hidden = !isAvailable;
    find('unavailable').hidden = isAvailable;
  };
  provider.onload = () => {
    // A hotspot's log-in page loads as well.
    if (!window.paysafe) return provider.onerror();
    showForm(true);
    setUpProvider();
  };
  provider.onerror = () => {
    showForm(false);
    setTimeout(loadProvider, 3000);
  };
  document.head.append(provider);
}
loadProvider();
}`;
