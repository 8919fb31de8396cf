/**
 * Every operation of the client at one place, for screens. Operations take each other from their own files: through
 * this one they would import themselves.
 */
export {useNotificationPermissions} from '@/app/navigation/notificationPermissions/useNotificationPermissions';
export {useBootstrap} from '@/app/startup/useBootstrap';
export {useCheckAppVersion} from '@/app/startup/useCheckAppVersion';
export {useFetchRemoteConfig} from '@/app/startup/useFetchRemoteConfig';
export {useInitiateI18n} from '@/app/startup/useInitiateI18n';
export {useLoadAppData} from '@/app/startup/useLoadAppData';

export {useDrawerOverlay} from '@/components/useDrawerOverlay';

export {useSSEListener} from '@/realtime/useSSEListener';

export {useContactCustomerSupport} from '@/screens/accounts/help/useContactCustomerSupport';
export {useReviewApp} from '@/screens/accounts/profile/useReviewApp';
export {useShareFriendReferral} from '@/screens/accounts/profile/useShareFriendReferral';
export {useCheckEmail} from '@/screens/accounts/useCheckEmail';
export {useCheckUsername} from '@/screens/accounts/useCheckUsername';
export {useFetchUser} from '@/screens/accounts/useFetchUser';
export {useGenerateUsername} from '@/screens/accounts/useGenerateUsername';
export {useLogIn} from '@/screens/accounts/useLogIn';
export {useLogOut} from '@/screens/accounts/useLogOut';
export {useRequestPasswordReset} from '@/screens/accounts/useRequestPasswordReset';
export {useRequestPhoneCode} from '@/screens/accounts/useRequestPhoneCode';
export {useResetPassword} from '@/screens/accounts/useResetPassword';
export {useResetPasswordNavigation} from '@/screens/accounts/useResetPasswordNavigation';
export {useSignUp} from '@/screens/accounts/useSignUp';
export {useUpdateEmail} from '@/screens/accounts/useUpdateEmail';
export {useUpdateUserConsent} from '@/screens/accounts/useUpdateUserConsent';
export {useVerifyPhoneCode} from '@/screens/accounts/useVerifyPhoneCode';
export {useFetchLobbyData} from '@/screens/lobby/useFetchLobbyData';
export {useFetchEntries} from '@/screens/pickem/useFetchEntries';
export {useAppState} from '@/screens/shared/useAppState';
export {useAppTracking} from '@/screens/shared/useAppTracking';
export {useBranchLinkCallbacks} from '@/screens/shared/useBranchLinkCallbacks';
export {useBranchSubscription} from '@/screens/shared/useBranchSubscription';
export {useCoordinatedPermissions} from '@/screens/shared/useCoordinatedPermissions';
export {useFCMService} from '@/screens/shared/useFCMService';
export {useIsAdmin} from '@/screens/shared/useIsAdmin';
export {useExecuteIfAuthedElseFallback, useIsSignedIn} from '@/screens/shared/useIsSignedIn';
export {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
export {useLogDepositEvent} from '@/screens/shared/useLogDepositEvent';
export {useLogSearch} from '@/screens/shared/useLogSearch';
export {useMMPEvents} from '@/screens/shared/useMMPEvents';
export {useMMPSubscription} from '@/screens/shared/useMMPSubscription';
export {useSendGAEntryFeeEvents} from '@/screens/shared/useSendGAEntryFeeEvents';
export {useUpdateGAUserProperties} from '@/screens/shared/useUpdateGAUserProperties';
export {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';

export {useAppDispatch, useReduxSelector} from '@/store';
