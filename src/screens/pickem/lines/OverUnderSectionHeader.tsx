import {View} from 'react-native';

import {FixedShadow, Text} from '@/components';
import {t} from '@/i18n';
import {PlayerSectionBar} from '@/screens/shared/PlayerSectionBar';
import type {QuestionGroupType} from '@/services/records';

import {RenderPromoTitle} from './RenderPromoTitle';
import {styles} from './sections.styles';

const gameInfo = 'pickSelection.playerBox.gameInfo';

type Props = {
  section: QuestionGroupType;
  /** Leaves out what announces a promotion above the bar. */
  hidePromoHeader?: boolean;
  reduceHeight?: boolean;
  /** In the review of an entry, which doesn't advertise. */
  forSummary?: boolean;
};

/** Heads the questions about one player. */
export function OverUnderSectionHeader({
  section,
  hidePromoHeader = false,
  reduceHeight = false,
  forSummary = false,
}: Props) {
  const {promoData} = section;
  if (!promoData?.isPromo) {
    return (
      <View style={styles.header}>
        <PlayerSectionBar
          section={section}
          countdownLabel={`${gameInfo}.picksLockIn`}
          reduceHeight={reduceHeight}
        />
      </View>
    );
  }
  // A new kind has no name until the texts are renewed.
  const kind = t(`pickSelection.playerBox.promoLabels.${promoData.type}`, '');
  return (
    <View style={styles.header}>
      {!hidePromoHeader && <RenderPromoTitle lockTime={promoData.lockTime} />}
      <FixedShadow style={styles.promoShadow}>
        <View style={styles.promoCard}>
          <PlayerSectionBar
            section={section}
            countdownLabel={`${gameInfo}.promoEndsIn`}
            reduceHeight={reduceHeight}
          />
        </View>
        {kind && !forSummary && (
          <View style={styles.tagline}>
            <Text style={styles.taglineText}>{kind}</Text>
          </View>
        )}
      </FixedShadow>
    </View>
  );
}
