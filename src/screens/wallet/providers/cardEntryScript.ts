/**
 * Script for the web page with the card fields. `createCardEntryPage` embeds this function in the page and passes the
 * settings. Avoid new JavaScript features, because it must also run in old web views.
 */
export const cardEntryScript = `settings => {
const getElement = id => document.getElementById(id);
const post = message => window.ReactNativeWebView.postMessage(JSON.stringify(message));
const [cardBox, name, zip, cardError] = ['cardBox', 'name', 'zip', 'cardError'].map(getElement);
// Boxes around the fields that the provider hosts, by the provider's field names.
const providerFields = {
  cardNumber: getElement('cardNumber').parentNode,
  expiryDate: getElement('expiryDate').parentNode,
  cvv: getElement('cardCVV').parentNode,
};
// Set once the provider's fields are ready.
let paysafeInstance;

new ResizeObserver(([size]) =>
  post({type: 'webViewHeight', value: size ? size.contentRect.height : document.documentElement.scrollHeight}),
).observe(cardBox);

function setFieldState(field, state) {
  field.classList.toggle('error', state === 'error');
  field.classList.toggle('success', state === 'success');
}

// iOS replaces typed apostrophes with curly ones, and autocomplete adds a trailing space.
const getHolderName = () => name.value.replace(/[\\u2018\\u2019]/g, "'").trim();
const isNameValid = () => getHolderName().length >= 1 && getHolderName().length <= 160;
const isZipValid = () => /^[0-9]{5}$/.test(zip.value);

function checkAndPostValidity() {
  const areProviderFieldsValid = Object.values(providerFields).every(field => field.classList.contains('success'));
  const isValid = areProviderFieldsValid && isNameValid() && isZipValid();
  post({type: isValid ? 'inputsValid' : 'inputsInvalid', value: isValid});
  return isValid;
}

function postFocus(field) {
  const {top, left} = field.getBoundingClientRect();
  post({type: 'inputFocus', value: {top: top + window.scrollY, left: left + window.scrollX}});
}

// Global so that the app can call it.
window.getCardToken = () => {
  if (!paysafeInstance) return;
  const vault = {holderName: getHolderName(), billingAddress: {country: 'US', zip: zip.value}};
  paysafeInstance.tokenize({vault}, (instance, error, result) => {
    if (error) {
      cardError.hidden = false;
      post({type: 'tokenFailure', error});
    } else {
      post({type: 'tokenSuccess', value: {token: result.token, holderName: vault.holderName}});
    }
  });
};

name.addEventListener('input', () => {
  checkAndPostValidity();
  setFieldState(name, name.value && !isNameValid() ? 'error' : '');
});
zip.addEventListener('input', () => {
  zip.value = zip.value.replace(/[^0-9]/g, '').slice(0, 5);
  checkAndPostValidity();
  setFieldState(zip, zip.value && !isZipValid() ? 'error' : '');
});
zip.addEventListener('keydown', event => {
  if (event.key === 'Enter' && checkAndPostValidity()) window.getCardToken();
});
[name, zip].forEach(input => input.addEventListener('focus', () => postFocus(input)));
getElement('cvvInfo').addEventListener('click', () => post({type: 'showCVVInfo'}));

function loadProvider() {
  const provider = document.createElement('script');
  provider.src = settings.script;
  const showForm = isAvailable => {
    getElement('form').hidden = !isAvailable;
    getElement('unavailable').hidden = isAvailable;
  };
  provider.onload = () => {
    // onload also fires if a Wi-Fi hotspot returns its login page instead of the script.
    if (!window.paysafe) return provider.onerror();
    showForm(true);
    setUpProviderFields();
  };
  provider.onerror = () => {
    showForm(false);
    setTimeout(loadProvider, 3000);
  };
  document.head.append(provider);
}

function setUpProviderFields() {
  paysafe.fields.setup(settings.key, settings.options, (instance, error) => {
    cardBox.classList.remove('waiting');
    if (error) return post({type: 'inputsSetupFailure', error});
    paysafeInstance = instance;
    listenToProviderFields();
    syncProviderFields();
  });
}

function listenToProviderFields() {
  const {fields} = paysafeInstance;
  const getField = ({target}) => target.containerElement.parentNode;

  const allFields = fields('cvv cardNumber expiryDate');
  allFields.on('Focus', (_, event) => postFocus(getField(event)));
  allFields.valid((_, event) => {
    setFieldState(getField(event), 'success');
    checkAndPostValidity();
  });
  allFields.invalid((_, event) => {
    setFieldState(getField(event), 'error');
    checkAndPostValidity();
  });

  fields('cardNumber').invalid(() => (cardError.hidden = false));
  fields('cardNumber').valid(() => (cardError.hidden = true));
  fields('cardNumber').on('FieldValueChange', showCardBrand);

  fields('cvv').valid(() => zip.focus());
  fields('cvv').on('FieldValueChange', (_, event) => {
    if (!fields.cvv.isEmpty() && !fields.cvv.isValid()) setFieldState(getField(event), 'error');
  });

  allFields.on('FieldValueChange', (_, event) => {
    if (fields[event.target.fieldName].isEmpty()) getField(event).classList.remove('error');
  });
}

// Handles input that was typed before the provider started sending events.
function syncProviderFields() {
  const {fields} = paysafeInstance;
  const fieldNames = Object.keys(providerFields);
  if (fieldNames.every(fieldName => fields[fieldName].isEmpty())) return;
  fieldNames.forEach(fieldName => {
    if (fields[fieldName].isValid()) setFieldState(providerFields[fieldName], 'success');
  });
  showCardBrand();
  checkAndPostValidity();
}

function showCardBrand() {
  const isEmpty = paysafeInstance.fields.cardNumber.isEmpty();
  if (isEmpty) cardError.hidden = true;
  const brand = isEmpty ? '' : paysafeInstance.getCardBrand().replace(/ /g, '');
  document.querySelectorAll('[data-brand]').forEach(icon => {
    icon.hidden = icon.dataset.brand !== brand;
  });
}

loadProvider();
}`;
