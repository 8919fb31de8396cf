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

const kinds = {
  username: {i18nKey: 'profile.admin.searchKeys.username'},
  emailAddress: {i18nKey: 'profile.admin.searchKeys.emailAddress'},
  userId: {i18nKey: 'profile.admin.searchKeys.userId'},
};

const pages = {
  Entries: MY_CONTESTS.OTHER_USER,
  Transactions: WALLET.TRANSACTION_HISTORY,
} as const;

/** Finds a player, and shows what they have played or what their wallet has seen. */
export function UserDashboard() {
  const [kind, setKind] = useState<keyof typeof kinds>('username');
  const [text, setText] = useState('');
  const {getUser, isLoading} = useGetUser();
  const {push, resumeIfCurrentPage} = useNavigation();

  // Keyboards and copied lists add a space, and no name has one at its end.
  const wanted = text.trim();
  const open = async (page: keyof typeof pages) => {
    if (!wanted || isLoading) return;
    const {error, userId, username} = await resumeIfCurrentPage(getUser({[kind]: wanted}));
    if (error) return showFailure(error);
    const title = `${username || userId}'s ${page}`;
    void push({
      name: pages[page],
      inputs: {userId},
      options: {topBar: createTitledTopBar({overrideText: title})},
    });
  };

  return (
    <View style={styles.screen}>
      <FormPage>
        <FormFields isLocked={isLoading} style={styles.form}>
          <SearchField kinds={kinds} kind={kind} onKindChange={setKind} text={text} onTextChange={setText} />
          <PrimaryButton
            text="Get Entries"
            disabled={!wanted}
            onPress={() => void open('Entries')}
            style={styles.action}
          />
          <PrimaryButton
            text="Get Transactions"
            disabled={!wanted}
            onPress={() => void open('Transactions')}
            style={styles.action}
          />
        </FormFields>
      </FormPage>
      <LoadingSpinner loading={isLoading} color={COLORS.WHITE} />
    </View>
  );
}
UserDashboard.options = adminDashboardOptions({title: 'User Selection'});
