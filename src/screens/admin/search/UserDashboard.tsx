/*
 * Finds a player by username, email address or user ID, then opens that player's entries or
 * transactions. Both buttons run the same lookup through `useGetUser` and differ only in the
 * target screen and its title. The target screen gets the ID that the lookup returned, not the
 * typed text.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, PrimaryButton} from '@/components';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {adminDashboardOptions, showFailure, createTitledTopBar, useNavigation} from '@/navigation';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {COLORS} from '@/theme';

import {styles} from './search.styles';
import {SearchField} from './SearchField';
import {useGetUser} from './useGetUser';

const {MY_CONTESTS, WALLET} = NAVIGATION_SCREENS;

/**
 * The keys are sent as the names of the search criteria, so they must match the fields that
 * `getUser` accepts.
 */
const searchOptions = {
  username: {i18nKey: 'profile.admin.searchKeys.username'},
  emailAddress: {i18nKey: 'profile.admin.searchKeys.emailAddress'},
  userId: {i18nKey: 'profile.admin.searchKeys.userId'},
};

/**
 * The keys also appear in the title of the opened screen, as in `sam's Entries`.
 */
const screens = {
  Entries: MY_CONTESTS.OTHER_USER,
  Transactions: WALLET.TRANSACTION_HISTORY,
} as const;

/** Lets operators look up a player's entries and transactions. */
export function UserDashboard() {
  // Changing this option keeps the typed text, so the operator can try the same text as another
  // kind of search.
  const [searchOption, setSearchOption] = useState<keyof typeof searchOptions>('username');
  const [text, setText] = useState('');
  const {getUser, isLoading} = useGetUser();
  const {push, resumeIfCurrentPage} = useNavigation();

  // Keyboard suggestions and copied text often end with a space.
  const searchText = text.trim();
  const openUserScreen = async (screen: keyof typeof screens) => {
    // The buttons are disabled only for empty text, so the check for a running lookup has to be
    // made here.
    if (!searchText || isLoading) return;
    // Builds a criteria object with one field: with `userId` selected and ` 42 ` typed, it is
    // `{userId: '42'}`.
    const {error, userId, username} = await resumeIfCurrentPage(getUser({[searchOption]: searchText}));
    if (error) return showFailure(error);
    // A player without a username, or with an empty one, is shown by ID instead.
    const title = `${username || userId}'s ${screen}`;
    void push({
      name: screens[screen],
      inputs: {userId},
      options: {topBar: createTitledTopBar({overrideText: title})},
    });
  };

  return (
    <View style={styles.screen}>
      <FormPage>
        <FormFields isLocked={isLoading} style={styles.form}>
          <SearchField
            options={searchOptions}
            selectedOption={searchOption}
            onSelectOption={setSearchOption}
            text={text}
            onTextChange={setText}
          />
          <PrimaryButton
            text="Get Entries"
            disabled={!searchText}
            onPress={() => void openUserScreen('Entries')}
            style={styles.action}
          />
          <PrimaryButton
            text="Get Transactions"
            disabled={!searchText}
            onPress={() => void openUserScreen('Transactions')}
            style={styles.action}
          />
        </FormFields>
      </FormPage>
      <LoadingSpinner loading={isLoading} color={COLORS.WHITE} />
    </View>
  );
}
UserDashboard.options = adminDashboardOptions({title: 'User Selection'});
