import type {ReactElement} from 'react';
import {View} from 'react-native';

import {CountdownTimer, PlayerImageBar, Text} from '@/components';
import {t, tSSR, type TranslationKey} from '@/i18n';
import type {DateTime, PlayerImageData} from '@/services/records';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {convertMinimalToI18NType, type I18NType, type MinimalI18NType} from '@/utils';

import {useEndsSoon} from './useEndsSoon';

/** The band ends in a stripe of the team's second colour. */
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
    /** Else the opponent would give way to the mark. */
    detailBesideMark: {fontSize: scaledWidth(13)},
    /** A tournament's long name makes room for the time. */
    game: {flexShrink: 1},
    time: {flexShrink: 0},
    besideMark: {paddingRight: scaledWidth(54)},
    /** On the low bar of a review lies a button that takes the pick back. */
    besideButton: {paddingRight: scaledWidth(40)},
    countdown: {...Typography.MONO_BOLD},
    mark: {position: 'absolute', right: scaledWidth(26)},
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
  /** Said before the time that is left. */
  countdownLabel: TranslationKey;
  reduceHeight?: boolean;
  /** Stands at the end of the bar. */
  mark?: ReactElement;
};

/** Whom questions are about, in which game, and how long they can be picked. */
export function PlayerSectionBar({section, countdownLabel, reduceHeight = false, mark}: Props) {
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
        style={[styles.player, reduceHeight && styles.besideButton, mark && styles.besideMark]}
      >
        {tSSR(convertMinimalToI18NType(title))}
      </Text>
      <View style={[styles.details, mark && styles.besideMark]}>
        <Text numberOfLines={1} style={[styles.detail, styles.game, mark && styles.detailBesideMark]}>
          {tSSR(convertMinimalToI18NType(gameInfo)).trimEnd()}
        </Text>
        <Text numberOfLines={1} style={[styles.detail, styles.time, mark && styles.detailBesideMark]}>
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
      {mark && <View style={styles.mark}>{mark}</View>}
    </PlayerImageBar>
  );
}
