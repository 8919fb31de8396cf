import {useState, type ReactNode} from 'react';
import {View} from 'react-native';

import {AngleDown, AngleUp, PressableOpacity, StarIcon, Text, TextWrapper} from '@/components';
import {t, tSSR} from '@/i18n';
import type {LoyaltyLevel} from '@/services/records';
import {selectGlobalLevel, selectSortedGameLevels, useReduxSelector} from '@/store';
import {scaledWidth} from '@/theme';
import type {I18NType} from '@/utils';

import {Collapsible} from './Collapsible';
import {levelColors, styles} from './LoyaltyLevels.styles';

/** Returns false for games that the backend added after the translations were loaded. */
const hasTranslation = (text?: I18NType) => Boolean(t(text?.i18nKey ?? [], ''));

type RowProps = {level: LoyaltyLevel; colors: {star: string; text: string}; children?: ReactNode};

const LevelRow = ({level: {title, progressTitle}, colors, children}: RowProps) => (
  <View style={styles.row}>
    <StarIcon width={scaledWidth(13)} color={colors.star} />
    <TextWrapper
      {...title}
      numberOfLines={1}
      textStyle={styles.title}
      alternateStyle={{color: colors.text}}
      interceptTouch
    />
    <Text style={[styles.progress, {color: colors.text}]}>
      {hasTranslation(progressTitle) && tSSR(progressTitle)}
    </Text>
    {children}
  </View>
);

/** Shows the player's global level. Tapping it reveals the levels for each game. */
export function LoyaltyLevels() {
  const globalLevel = useReduxSelector(selectGlobalLevel);
  const gameLevels = useReduxSelector(selectSortedGameLevels).filter(({title}) => hasTranslation(title));
  const [isExpanded, setIsExpanded] = useState(false);
  if (!globalLevel) return null;

  const hasGames = gameLevels.length > 0;
  const isOpen = isExpanded && hasGames;
  const ArrowIcon = isOpen ? AngleUp : AngleDown;

  return (
    <PressableOpacity
      aria-expanded={hasGames ? isExpanded : undefined}
      activeOpacity={hasGames ? undefined : 1}
      onPress={() => setIsExpanded(!isExpanded)}
      style={styles.panel}
    >
      <LevelRow level={globalLevel} colors={levelColors.global}>
        {hasGames && <ArrowIcon width={scaledWidth(13)} color={levelColors.global.text} />}
      </LevelRow>
      <Collapsible isOpen={isOpen} height={gameLevels.length * styles.game.height} style={styles.games}>
        {gameLevels.map(level => (
          <View key={level._id} style={styles.game}>
            <LevelRow level={level} colors={levelColors.game} />
          </View>
        ))}
      </Collapsible>
    </PressableOpacity>
  );
}
