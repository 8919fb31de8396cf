import type {ReactElement} from 'react';
import {View} from 'react-native';

import {CountdownTimer, PlayerImageBar, Text} from '@/components';
import {t, tSSR, type TranslationKey} from '@/i18n';
import type {DateTime, PlayerImageData} from '@/services/records';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {convertMinimalToI18NType, type I18NType, type MinimalI18NType} from '@/utils';

import {useEndsSoon} from './useEndsSoon';

/** Keeps the text from overlapping the colored stripe at the end of the bar. */
const besideStripe = {paddingRight: scaledWidth(14)};

const {styles} = createThemedStyles({
  base: {
    player: {...Typography.BODY_MEDIUM, ...besideStripe, fontSize: scaledWidth(16), textAlign: 'left'},
    details: {
      flexDirection: 'row',
      alignItems: 'baseline',
      gap: scaledWidth(4),
      ...besideStripe,
      opacity: 0.7,
    },
    detail: {...Typography.BODY_MEDIUM, textAlign: 'left'},
    /** Smaller so that the opponent's name fits next to the icon. */
    detailBesideIcon: {fontSize: scaledWidth(13)},
    /** Truncates long tournament names so that the time stays visible. */
    game: {flexShrink: 1},
    time: {flexShrink: 0},
    besideIcon: {paddingRight: scaledWidth(54)},
    /** Leaves space for the remove button on review screens. */
    besideButton: {paddingRight: scaledWidth(40)},
    countdown: {...Typography.MONO_BOLD},
    icon: {position: 'absolute', right: scaledWidth(26)},
  },
  editions: {
    sports_tessel: {
      player: {color: COLORS.TERTIARY_TEXT},
      detail: {color: COLORS.BASE_BORDER},
    },
  },
});

const WIDTH = 343;

type ServerText = I18NType | MinimalI18NType;

type Props = {
  section: {
    title: ServerText;
    gameInfo: ServerText;
    timeInfo: ServerText;
    lockTime: DateTime;
    playerImage: PlayerImageData;
  };
  /** Text before the countdown. */
  countdownLabel: TranslationKey;
  reduceHeight?: boolean;
  icon?: ReactElement;
};

/** Header above the questions about an athlete. Shows the athlete, the game, and when picks close. */
export function PlayerSectionBar({section, countdownLabel, reduceHeight = false, icon}: Props) {
  const {title, gameInfo, timeInfo, lockTime, playerImage} = section;
  const endsSoon = useEndsSoon(lockTime);
  return (
    <PlayerImageBar
      {...playerImage}
      reduceHeight={reduceHeight}
      width={scaledWidth(WIDTH)}
      aspectRatio={WIDTH / (reduceHeight ? 53 : 85)}
    >
      <Text
        numberOfLines={1}
        style={[styles.player, reduceHeight && styles.besideButton, icon && styles.besideIcon]}
      >
        {tSSR(convertMinimalToI18NType(title))}
      </Text>
      <View style={[styles.details, icon && styles.besideIcon]}>
        <Text numberOfLines={1} style={[styles.detail, styles.game, icon && styles.detailBesideIcon]}>
          {tSSR(convertMinimalToI18NType(gameInfo)).trimEnd()}
        </Text>
        <Text numberOfLines={1} style={[styles.detail, styles.time, icon && styles.detailBesideIcon]}>
          {endsSoon ? (
            <>
              {t(countdownLabel)}
              <CountdownTimer endDate={lockTime} textStyle={styles.countdown} />
            </>
          ) : (
            tSSR(convertMinimalToI18NType(timeInfo))
          )}
        </Text>
      </View>
      {icon && <View style={styles.icon}>{icon}</View>}
    </PlayerImageBar>
  );
}
