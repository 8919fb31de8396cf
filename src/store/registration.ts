/*
 * Keeps the data of an ongoing sign-up in one Redux slice. Apart from the reset, each action
 * carries an object with a single key and writes a single field, so the fields can be filled in
 * any order without disturbing each other. The slice returns to its initial values on
 * `resetRegistration`, on the global reset, and when the persisted state is restored.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {AuthenticationMethods} from '@/constants/accounts';
import type {AttributionPartners} from '@/constants/analytics';
import {Product} from '@/constants/edition';

import {resetAllStateAction, rehydrated} from './globalActions';

type RegistrationState = {
  email: string;
  password: string;
  username: string;
  phoneNumber: string;
  phoneCode: string;
  marketingPhoneConsent: boolean;
  method: AuthenticationMethods;
  referredBy: string | null;
  campaign: string | null;
  channel: string | null;
  attributionPartner: AttributionPartners | null;
  providerToken: string | null;
};

/**
 * Every reset returns to this object. `method` is chosen once, when the module is loaded, so a
 * reset can't pick up another edition: `sports_tessel` starts with email and password, and an
 * edition without its own entry starts with the phone.
 */
const initialState: RegistrationState = {
  email: '',
  password: '',
  username: '',
  phoneNumber: '',
  phoneCode: '',
  marketingPhoneConsent: true,
  method: Product.select<AuthenticationMethods>({
    default: AuthenticationMethods.PHONE,
    sports_tessel: AuthenticationMethods.EMAIL_PASSWORD,
  }),
  referredBy: null,
  campaign: null,
  channel: null,
  attributionPartner: null,
  providerToken: null,
};

/**
 * Derives the payload from the state type: `FieldAction<'email'>` has the payload `{email:
 * string}`. Changing the type of a field therefore changes its setter as well.
 */
type FieldAction<Field extends keyof RegistrationState> = PayloadAction<Pick<RegistrationState, Field>>;

const registration = createSlice({
  name: 'registration',
  initialState,
  reducers: {
    setEmail(state, {payload}: FieldAction<'email'>) {
      state.email = payload.email;
    },
    setPassword(state, {payload}: FieldAction<'password'>) {
      state.password = payload.password;
    },
    setUsername(state, {payload}: FieldAction<'username'>) {
      state.username = payload.username;
    },
    setPhoneNumber(state, {payload}: FieldAction<'phoneNumber'>) {
      state.phoneNumber = payload.phoneNumber;
    },
    setPhoneCode(state, {payload}: FieldAction<'phoneCode'>) {
      state.phoneCode = payload.phoneCode;
    },
    setMarketingPhoneConsent(state, {payload}: FieldAction<'marketingPhoneConsent'>) {
      state.marketingPhoneConsent = payload.marketingPhoneConsent;
    },
    setMethod(state, {payload}: FieldAction<'method'>) {
      state.method = payload.method;
    },
    setProviderToken(state, {payload}: FieldAction<'providerToken'>) {
      state.providerToken = payload.providerToken;
    },
    setReferredBy(state, {payload}: FieldAction<'referredBy'>) {
      state.referredBy = payload.referredBy;
    },
    setAttributionCampaign(state, {payload}: FieldAction<'campaign'>) {
      state.campaign = payload.campaign;
    },
    setAttributionChannel(state, {payload}: FieldAction<'channel'>) {
      state.channel = payload.channel;
    },
    // The payload key is `partner` while the field is `attributionPartner`, so `FieldAction` can't
    // describe this action.
    setAttributionPartner(state, {payload}: PayloadAction<{partner: AttributionPartners | null}>) {
      state.attributionPartner = payload.partner;
    },
    resetRegistration: () => initialState,
  },
  // Anything entered before the persisted state is restored is dropped here, even if the restored
  // record contains registration data.
  extraReducers: builder =>
    builder.addCase(resetAllStateAction, () => initialState).addCase(rehydrated, () => initialState),
});

export const registrationReducer = registration.reducer;
export const {
  setEmail,
  setPassword,
  setUsername,
  setPhoneNumber,
  setPhoneCode,
  setMarketingPhoneConsent,
  setMethod,
  setProviderToken,
  setReferredBy,
  setAttributionCampaign,
  setAttributionChannel,
  setAttributionPartner,
  resetRegistration,
} = registration.actions;
