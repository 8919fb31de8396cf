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

/** Returns the names of a league for titles (`label`, such as "NFL") and for sentences (`name`, such as "Football"). */
export function getLeagueNames(league: string) {
  const translateName = (textGroup: string, name: string) =>
    t([`pickSelection.${textGroup}.${league}`, `pickSelection.${textGroup}.default`], {league: name});
  const label = translateName('leagueLabel', league);
  return {label, name: translateName('leagueText', label)};
}

/** Shrinks the image on short screens so that the text stays visible. */
const getImageWidth = () => Math.min(scaledWidth(327), Math.max(scaledWidth(60), hp(100) - scaledWidth(330)));

/** Empty state for a contest, league, or statistic without questions. */
export const NoQuestions = ({title, text}: {title: string; text: string}) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.content}>
    <NoQuestionsIcon width={getImageWidth()} />
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.text}>{text}</Text>
  </ScrollView>
);
