/*
 * Reads the registration slice, either whole or one field at a time. The values come back exactly
 * as the reducer stored them, without defaults or conversion, so callers must handle fields that
 * are still unset.
 */
import type {RootState} from '../rootReducer';

export const selectRegistration = (state: RootState) => state.registration;
export const selectRegistrationEmail = (state: RootState) => state.registration.email;
export const selectRegistrationPassword = (state: RootState) => state.registration.password;
export const selectRegistrationUsername = (state: RootState) => state.registration.username;
export const selectRegistrationMethod = (state: RootState) => state.registration.method;
export const selectRegistrationPhoneNumber = (state: RootState) => state.registration.phoneNumber;
export const selectRegistrationPhoneCode = (state: RootState) => state.registration.phoneCode;
export const selectRegistrationMarketingPhoneConsent = (state: RootState) =>
  state.registration.marketingPhoneConsent;
export const selectAttributionCampaign = (state: RootState) => state.registration.campaign;
