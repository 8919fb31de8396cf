import {View} from 'react-native';

import {LevelsProgressBar, LockIcon, StarIcon, Text} from '@/components';
import {ContestTypes} from '@/constants/schema';
import {t} from '@/i18n';
import type {LobbyContest} from '@/services/records';
import {selectAreLevelsLoading, selectGameLevel, useReduxSelector} from '@/store';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './lobby.styles';

/** Shows the player's level in the contest's game, and the reward for the next level. */
export function ContestLevelsInfo({contest}: {contest: LobbyContest}) {
  const gameLevel = useReduxSelector(selectGameLevel({gameLevel: contest.renderType}));
  const areLevelsLoading = useReduxSelector(selectAreLevelsLoading);
  if (!gameLevel) {
    const isFreeContest = contest.type === ContestTypes.pickEm;
    // Free contests have no levels, so they don't need a placeholder.
    return areLevelsLoading && !isFreeContest && <View style={styles.levelsPlaceholder} />;
  }
  const {level, percentage, previewText} = gameLevel;
  return (
    <>
      <View style={styles.level}>
        <StarIcon width={scaledWidth(13)} color={COLORS.GAME_LEVEL} />
        <Text style={styles.levelText}>{t('loyalty.contestTile', {level})}</Text>
        <View style={styles.levelBar}>
          <LevelsProgressBar level={level} progress={percentage} />
        </View>
      </View>
      {previewText && (
        <View style={styles.level}>
          <LockIcon width={scaledWidth(12.5)} color={COLORS.SECONDARY_TEXT} />
          <Text style={styles.preview}>{previewText}</Text>
        </View>
      )}
    </>
  );
}
