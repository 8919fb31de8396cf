import {Services} from '@/constants/services';

import {useService} from './registry';

export const useAuthenticationService = () => useService({service: Services.AUTHENTICATION_SERVICE});
export const useBranchService = () => useService({service: Services.BRANCH_SERVICE});
export const useClientBackendService = () => useService({service: Services.CLIENTBACKEND_SERVICE});
export const useCommunicationService = () => useService({service: Services.COMMUNICATION_SERVICE});
export const useConfigService = () => useService({service: Services.CONFIG_SERVICE});
export const useContestService = () => useService({service: Services.CONTEST_SERVICE});
export const useFirebaseService = () => useService({service: Services.FIREBASE_SERVICE});
export const useGoogleAnalyticsService = () => useService({service: Services.GOOGLEANALYTICS_SERVICE});
export const useI18nService = () => useService({service: Services.I18N_SERVICE});
export const useLaunchService = () => useService({service: Services.LAUNCH_SERVICE});
export const useMMPService = () => useService({service: Services.MMP_SERVICE});
export const useNetworkingService = () => useService({service: Services.NETWORKING_SERVICE});
export const usePaymentService = () => useService({service: Services.PAYMENT_SERVICE});
export const useSportsbookService = () => useService({service: Services.SPORTSBOOK_SERVICE});
export const useUserService = () => useService({service: Services.USER_SERVICE});
export const useWalletService = () => useService({service: Services.WALLET_SERVICE});
