import {NoQuestionsIcon, ScrollView, Text} from '@/components';
import {t} from '@/i18n';
import {COLORS, createThemedStyles, hp, scaledWidth, Typography} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    page: {flex: 1, width: '100%'},
    content: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: scaledWidth(24)},
    title: {...Typography.TITLE, marginTop: scaledWidth(24)},
    text: {...Typography.BODY, marginTop: scaledWidth(8), textAlign: 'center'},
  },
  editions: {sports_tessel: {title: {color: COLORS.SECONDARY_TEXT}}},
});

/** Returns the names of a league for titles ("NFL") and for sentences ("Football"). */
export function getLeagueNames(league: string) {
  const named = (texts: string, name: string) =>
    t([`pickSelection.${texts}.${league}`, `pickSelection.${texts}.default`], {league: name});
  const label = named('leagueLabel', league);
  return {label, name: named('leagueText', label)};
}

/** In low windows, the image shrinks to leave room for the text. */
const getImageWidth = () => Math.min(scaledWidth(327), Math.max(scaledWidth(60), hp(100) - scaledWidth(330)));

/** Replaces the questions of a contest, league, or statistic that has none. */
export const NoQuestions = ({title, text}: {title: string; text: string}) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.content}>
    <NoQuestionsIcon width={getImageWidth()} />
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.text}>{text}</Text>
  </ScrollView>
);
