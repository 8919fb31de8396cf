/*
 * Shows a button below the spins that opens the promoted wheel contest and advertises its highest
 * multiplier.
 */
import {PrimaryButton} from '@/components';
import {goToMultiLineWheelsContest} from '@/navigation';
import {selectRecentSpinsContest, useReduxSelector} from '@/store';

import {styles} from './community.styles';

export function RecentSpinsFooter() {
  const contest = useReduxSelector(selectRecentSpinsContest);
  // Without a contest in the store, the section ends with the list itself.
  if (!contest) return null;
  const {contestId, title, maxMultiplier} = contest;
  return (
    <PrimaryButton
      text={{i18nKey: 'community.recentSpins.contestButtonDynamic', additionalOptions: {maxMultiplier}}}
      onPress={() => goToMultiLineWheelsContest({contestId, title, resetRootToLobby: true})}
      style={styles.contestButton}
    />
  );
}
