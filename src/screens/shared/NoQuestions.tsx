import {View} from 'react-native';

import {NoQuestionsIcon, Text} from '@/components';
import {t} from '@/i18n';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    page: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: scaledWidth(24)},
    title: {...Typography.TITLE, marginTop: scaledWidth(24)},
    text: {...Typography.BODY, marginTop: scaledWidth(8), textAlign: 'center'},
  },
  editions: {sports_tessel: {title: {color: COLORS.SECONDARY_TEXT}}},
});

/** Both are for titles in capitals and for sentences: "NFL", "Football". */
export function getLeagueNames(league: string) {
  const named = (texts: string, name: string) =>
    t([`pickSelection.${texts}.${league}`, `pickSelection.${texts}.default`], {league: name});
  const label = named('leagueLabel', league);
  return {label, name: named('leagueText', label)};
}

/** Stands in for what could be picked while there is nothing. */
export const NoQuestions = ({title, text}: {title: string; text: string}) => (
  <View style={styles.page}>
    <NoQuestionsIcon width={scaledWidth(327)} />
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.text}>{text}</Text>
  </View>
);
