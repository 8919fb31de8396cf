import {View} from 'react-native';

import {Text} from '@/components';
import {EntryViewTypes} from '@/constants/presentation';
import {t, tSSR} from '@/i18n';
import type {ContestEntry} from '@/services/records';

import type {EntryHeaderProps} from './EntryModalHeader';
import {styles} from './headers.styles';
import {UserProfileHeader} from './UserProfileHeader';

const formatTitle = ({title, subtitle}: ContestEntry['header']) =>
  [title, subtitle].map(tSSR).filter(Boolean).join(' - ');

type Props = EntryHeaderProps & {
  /** Whether the score can no longer change. */
  isEntryFinal: boolean;
};

/** Shows the title and score of a free entry. */
export function PickEmEntryModalHeader({entry, view = EntryViewTypes.SELF, user, isEntryFinal}: Props) {
  return (
    <View style={styles.header}>
      <View style={styles.titleRow}>
        <Text accessibilityRole="header" style={styles.title}>
          {formatTitle(entry.header)}
        </Text>
      </View>
      {view === EntryViewTypes.SELF ? (
        <OwnScore entry={entry} isEntryFinal={isEntryFinal} />
      ) : (
        <OtherUserScore entry={entry} />
      )}
      {view === EntryViewTypes.OTHERS && user && <UserProfileHeader user={user} />}
    </View>
  );
}

function OwnScore({entry: {contestRenderType, header}, isEntryFinal}: Pick<Props, 'entry' | 'isEntryFinal'>) {
  const standing = tSSR(header.standing);
  const winnings = tSSR(header.winnings);
  const isMultiSport = contestRenderType === 'multiSport';
  const isProvisional = isMultiSport && !isEntryFinal;
  const score = tSSR(isMultiSport ? header.scoreMax : header.score);
  const highlightedPart = isMultiSport ? 'score' : 'label';
  if (!score && !winnings && !standing && !isProvisional) return null;
  return (
    <View style={styles.score}>
      {Boolean(score || winnings) && (
        <Text style={styles.scoreText}>
          {score && (
            <>
              <Text style={highlightedPart === 'label' && styles.highlighted}>
                {t(isProvisional ? 'entries.pickEm.myScore*' : 'entries.pickEm.myScore')}
              </Text>
              <Text style={highlightedPart === 'score' && styles.highlighted}>{score}</Text>
            </>
          )}
          {winnings && <Text style={styles.winnings}> {winnings}</Text>}
        </Text>
      )}
      {Boolean(standing) && (
        <Text style={styles.scoreText}>
          {t('entries.pickEm.place')}
          {standing}
        </Text>
      )}
      {isProvisional && <Text style={styles.scoreNote}>{t('multiSport.tracking.scoresUpdate')}</Text>}
    </View>
  );
}

const OtherUserScore = ({entry: {header, indicator}}: Pick<Props, 'entry'>) => (
  <View style={styles.points}>
    <Text style={styles.label}>{t('entries.pickEm.points')}</Text>
    <Text style={styles.amount}>
      {tSSR(header.score)}
      {indicator === 'win' && <Text style={styles.winnings}> ({tSSR(header.payout)})</Text>}
    </Text>
  </View>
);
