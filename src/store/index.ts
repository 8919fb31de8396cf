export {resetAllStateAction} from './globalActions';
export {useAppDispatch, useAppStore, useReduxSelector} from './hooks';
export {PersistenceGate} from './PersistenceGate';
export {rootReducer, type RootState} from './rootReducer';
export * from './selectors';
export {ScreenStore, useKeepLook} from './ScreenStore';
export {isSignedInAs, rememberPlayer, signedInUserId, type RememberedPlayer} from './signedInUser';
export {persistor, store} from './store';
export {useExecuteIfAuthedElseFallback, useIsSignedIn} from './useIsSignedIn';
