import {createContext, useContext} from 'react';

import {i18nService} from '@/i18n';

import {authenticationService} from './AuthenticationService';
import {branchService} from './BranchService';
import {clientBackendService} from './ClientBackendService';
import {communicationService} from './CommunicationService';
import {configService} from './ConfigService';
import {contestService} from './ContestService';
import {firebaseService} from './FirebaseService';
import {googleAnalyticsService} from './GoogleAnalyticsService';
import {launchService} from './LaunchService';
import {mmpService} from './MMPService';
import {networkingService} from './networking';
import {paymentService} from './PaymentService';
import {sportsbookService} from './SportsbookService';
import {userService} from './UserService';
import {walletService} from './WalletService';

/** Components access these through the hooks in `index.ts`. */
export const services = {
  configService,
  networkingService,
  launchService,
  i18nService,
  authenticationService,
  branchService,
  userService,
  walletService,
  paymentService,
  contestService,
  sportsbookService,
  clientBackendService,
  mmpService,
  firebaseService,
  googleAnalyticsService,
  communicationService,
};
export type ServiceRegistry = typeof services;

const ServicesContext = createContext<Partial<ServiceRegistry>>({});
export const ServicesProvider = ServicesContext.Provider;

export function useService<Key extends keyof ServiceRegistry>({
  service,
}: {
  service: Key;
}): ServiceRegistry[Key] {
  const registry: Partial<ServiceRegistry> | undefined = useContext(ServicesContext);
  if (!registry) throw new Error('Context is missing, are you using ServicesProvider in your app?');
  const instance = registry[service];
  if (!instance)
    throw new Error(`Cannot find an instance of ${service}, did you provide one to ServicesContext?`);
  return instance;
}
