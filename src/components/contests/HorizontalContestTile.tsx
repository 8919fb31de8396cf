import {View} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {CountdownTimer} from '@/components/countdown/CountdownTimer';
import {useHasPassed} from '@/components/countdown/useTimeBasedValue';
import {ImageWrapper} from '@/components/images/ImageWrapper';
import {Text} from '@/components/Text';
import {ContestTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {UsersIcon} from '@/illustrations/interface';
import type {LobbyContest} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import {formatCount} from '@/utils/digits';
import type {ImageAsset} from '@/utils/images';

import {FTPInjectedText} from './FTPInjectedText';
import {PrizeText} from './PrizeText';
import {styles} from './tiles.styles';

/** In hours. Longer countdowns show days instead. */
const MAX_COUNTDOWN = 48;

type Props = Pick<LobbyContest, 'subtitle' | 'type' | 'entriesCount' | 'prize'> & {
  contestId: string;
  image?: ImageAsset;
  lockTime?: LobbyContest['scheduled'];
  /** Large variant that fills its parent. On free contests, it also shows a call to action. */
  isHero?: boolean;
  onPress?: () => void;
};

export function HorizontalContestTile({
  contestId,
  image,
  subtitle,
  type,
  entriesCount,
  lockTime,
  prize,
  isHero = false,
  onPress,
}: Props) {
  const isLocked = useHasPassed(lockTime);
  return (
    <PressableOpacity onPress={onPress} style={isHero ? styles.heroTile : styles.tile}>
      <ImageWrapper
        key={image?.path}
        {...image}
        width="100%"
        height="100%"
        resizeMode="cover"
        fallback={require('@/assets/horizontal_contest_fallback.png')}
        replacesFailedPhotos
      />
      {entriesCount !== undefined && (
        <View style={styles.entries}>
          <UsersIcon width={scaledWidth(12)} color={COLORS.WHITE} />
          <Text style={styles.entriesCount}>{formatCount(entriesCount)}</Text>
        </View>
      )}
      {isLocked && <Text style={styles.time}>{t('entries.indicators.live')}</Text>}
      {lockTime !== undefined && !isLocked && (
        <CountdownTimer endDate={lockTime} dayFormatHoursThreshold={MAX_COUNTDOWN} textStyle={styles.time} />
      )}
      {prize && <PrizeText prize={prize} isHero={isHero} />}
      {subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
      {isHero && type === ContestTypes.pickEm && !isLocked && <FTPInjectedText contestId={contestId} />}
    </PressableOpacity>
  );
}
