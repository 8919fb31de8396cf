/**
 * Every service of an outside vendor is an interface of ours with one implementation, `sdk.ts`, in its folder:
 * the place for the vendor's SDK. Until one is put in, it does nothing and answers what a service without data
 * would. A build for the sandbox wraps it, so that tests can read what it was told and choose its answers.
 */
export function vendorService<T extends object>(name: string, sdk: T): T {
  if (process.env.EXPO_PUBLIC_SANDBOX) return require('./recorded').recorded(name, sdk);
  return sdk;
}
