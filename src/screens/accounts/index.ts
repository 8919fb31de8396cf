/** What other features take from the accounts; their operations are in `@/operations`. */
export {themedStyles as editPageStyles} from './profile/EditPage.styles';
export {NonLoggedInProfile} from './profile/NonLoggedInProfile';
export {useSharePick} from './profile/useSharePick';
