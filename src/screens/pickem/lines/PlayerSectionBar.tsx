/*
 * Draws a player's image bar with two single-line texts: the title, then the game followed by a
 * time. `endsSoon(lockTime)` decides during rendering whether that time is a live countdown or the
 * text from `timeInfo`.
 */
import {CountdownTimer, PlayerImageBar, Text} from '@/components';
import {t, tSSR} from '@/i18n';
import type {QuestionGroupType} from '@/services/records';
import {scaledWidth} from '@/theme';
import {convertMinimalToI18NType} from '@/utils';

import {endsSoon} from './endsSoon';
import {themedStyles} from './sections.styles';

const {styles} = themedStyles;

/**
 * Used for both the scaled width and the aspect ratio, so the ratio is 343 / 85, about 4.04, or
 * 343 / 53, about 6.47, with reduced height. Both uses must share one number to keep the
 * proportions.
 */
const WIDTH = 343;
const TEXTS = 'pickSelection.playerBox.gameInfo';

type Props = {
  section: Pick<QuestionGroupType, 'title' | 'gameInfo' | 'timeInfo' | 'lockTime' | 'playerImage'>;
  /**
   * Changes only the label before the countdown, so it has no effect while `timeInfo` is shown.
   */
  isPromo?: boolean;
  reduceHeight?: boolean;
};

/** Who the questions below are about, in which game, and how long they can be picked. */
export function PlayerSectionBar({section, isPromo = false, reduceHeight = false}: Props) {
  const {title, gameInfo, timeInfo, lockTime, playerImage} = section;
  return (
    <PlayerImageBar
      {...playerImage}
      reduceHeight={reduceHeight}
      width={scaledWidth(WIDTH)}
      aspectRatio={WIDTH / (reduceHeight ? 53 : 85)}
    >
      <Text numberOfLines={1} style={styles.player}>
        {tSSR(convertMinimalToI18NType(title))}
      </Text>
      <Text numberOfLines={1} style={styles.game}>
        {tSSR(convertMinimalToI18NType(gameInfo))}
        {endsSoon(lockTime) ? (
          <>
            {t(`${TEXTS}.${isPromo ? 'promoEndsIn' : 'picksLockIn'}`)}
            <CountdownTimer endDate={lockTime} textStyle={styles.countdown} />
          </>
        ) : (
          tSSR(convertMinimalToI18NType(timeInfo))
        )}
      </Text>
    </PlayerImageBar>
  );
}
