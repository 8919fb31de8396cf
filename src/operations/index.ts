/**
 * Every operation of the client at one place. Screens take those of other features from here, their own feature's from
 * beside them. Operations take each other from their own files: through this one they would import themselves.
 */
export {useNotificationPermissions} from '@/app/navigation/notificationPermissions/useNotificationPermissions';
export {useBootstrap} from '@/app/startup/useBootstrap';
export {useCheckAppVersion} from '@/app/startup/useCheckAppVersion';
export {useFetchRemoteConfig} from '@/app/startup/useFetchRemoteConfig';
export {useInitiateI18n} from '@/app/startup/useInitiateI18n';
export {useLoadAppData} from '@/app/startup/useLoadAppData';

export {useEntry} from '@/components/entries/useEntry';
export {useExpandEntry} from '@/components/entries/useExpandEntry';
export {useLogSearch} from '@/components/contests/useLogSearch';
export {useScrollIndicator} from '@/components/contests/useScrollIndicator';
export {useDrawerOverlay} from '@/components/useDrawerOverlay';

export {useSSEListener} from '@/realtime/useSSEListener';

export {useContactCustomerSupport} from '@/screens/accounts/help/useContactCustomerSupport';
export {useReviewApp} from '@/screens/accounts/profile/useReviewApp';
export {useShareFriendReferral} from '@/screens/accounts/profile/useShareFriendReferral';
export {useCheckEmail} from '@/screens/accounts/useCheckEmail';
export {useCheckUsername} from '@/screens/accounts/useCheckUsername';
export {useClaimEmail} from '@/screens/accounts/useClaimEmail';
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
export {useAppTracking} from '@/screens/background/useAppTracking';
export {useBranchLinkCallbacks} from '@/screens/background/useBranchLinkCallbacks';
export {useBranchSubscription} from '@/screens/background/useBranchSubscription';
export {useCoordinatedPermissions} from '@/screens/background/useCoordinatedPermissions';
export {useFCMService} from '@/screens/background/useFCMService';
export {useLogDepositEvent} from '@/screens/background/useLogDepositEvent';
export {useMMPEvents} from '@/screens/background/useMMPEvents';
export {useMMPSubscription} from '@/screens/background/useMMPSubscription';
export {useSendGAEntryFeeEvents} from '@/screens/background/useSendGAEntryFeeEvents';
export {useUpdateGAUserProperties} from '@/screens/background/useUpdateGAUserProperties';
export {useVerification} from '@/screens/compliance/identity/useVerification';
export {useVerifyUser} from '@/screens/compliance/identity/useVerifyUser';
export {useXpoint} from '@/screens/compliance/location/useXpoint';
export {useFetchResponsibleGamingLimits} from '@/screens/compliance/responsibleGaming/useFetchResponsibleGamingLimits';
export {useSelfExcludeUser} from '@/screens/compliance/responsibleGaming/useSelfExcludeUser';
export {useSetResponsibleGamingLimits} from '@/screens/compliance/responsibleGaming/useSetResponsibleGamingLimits';
export {useFetchLobbyData} from '@/screens/lobby/useFetchLobbyData';
export {useGetMultiLineContest} from '@/screens/pickem/contest/useGetMultiLineContest';
export {useGetPickEmLobby} from '@/screens/lobby/useGetPickEmLobby';
export {useGoToContest} from '@/screens/lobby/useGoToContest';
export {useGetSquadMaxEntryFee} from '@/screens/pickem/entering/useGetSquadMaxEntryFee';
export {useSubmitEntry} from '@/screens/pickem/entering/useSubmitEntry';
export {useVerifyAndSubmitEntry} from '@/screens/pickem/entering/useVerifyAndSubmitEntry';
export {useMakePickEmSelection} from '@/screens/pickem/picks/useMakePickEmSelection';
export {usePickEmSelectionQualifiers} from '@/screens/pickem/picks/usePickEmSelectionQualifiers';
export {useValidatePickEmSelections} from '@/screens/pickem/contest/useValidatePickEmSelections';
export {useEntries} from '@/screens/pickem/useEntries';
export {useGetMultiLineQuestion} from '@/screens/pickem/projections/useGetMultiLineQuestion';
export {useGetLeaderboard} from '@/screens/pickem/useGetLeaderboard';
export {useGetPickEmContest} from '@/screens/pickem/useGetPickEmContest';
export {useSubmitFTPEntry} from '@/screens/pickem/useSubmitFTPEntry';
export {useFetchEntries} from '@/screens/pickem/useFetchEntries';
export {useGetMultiLineMultipliers} from '@/screens/pickem/prices/useGetMultiLineMultipliers';
export {useRealtimeEntries} from '@/screens/pickem/useRealtimeEntries';
export {useGetRewards} from '@/screens/promotions/useGetRewards';
export {useAppState} from '@/screens/shared/useAppState';
export {useIsAdmin} from '@/screens/shared/useIsAdmin';
export {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
export {useBootstrapDeposits} from '@/screens/wallet/deposits/useBootstrapDeposits';
export {usePaymentCard} from '@/screens/wallet/deposits/usePaymentCard';
export {usePayPal} from '@/screens/wallet/deposits/usePayPal';
export {useTransaction} from '@/screens/wallet/deposits/useTransaction';
export {useMoneyline} from '@/screens/wallet/providers/useMoneyline';
export {useCheckSufficientFunds} from '@/screens/wallet/useCheckSufficientFunds';
export {useTransactionHistory} from '@/screens/wallet/transactions/useTransactionHistory';
export {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
export {useGetWithdrawalConfiguration} from '@/screens/wallet/withdrawals/useGetWithdrawalConfiguration';
export {useWithdrawal} from '@/screens/wallet/withdrawals/useWithdrawal';

export {useAppDispatch, useExecuteIfAuthedElseFallback, useIsSignedIn, useReduxSelector} from '@/store';
