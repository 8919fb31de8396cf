/*
 * Renders the block above an athlete's questions in one of two forms, chosen by
 * `promoData.isPromo`. The plain form is only the player bar, with a label for when picks lock.
 * The promotional form puts the same bar on a card with a shadow, adds a title above it and lays a
 * tagline over it, and two flags can hide these extras.
 */
import {View} from 'react-native';

import {FixedShadow, Text} from '@/components';
import {t} from '@/i18n';
import {PlayerSectionBar} from '@/screens/shared/PlayerSectionBar';
import type {QuestionGroupType} from '@/services/records';

import {RenderPromoTitle} from './RenderPromoTitle';
import {styles} from './sections.styles';

const GAME_INFO = 'pickSelection.playerBox.gameInfo';

type Props = {
  section: QuestionGroupType;
  /** Hides the title above a promotion. */
  hidePromoHeader?: boolean;
  reduceHeight?: boolean;
  /** Hides a promotion's tagline. Set this on the review screen. */
  forSummary?: boolean;
};

/** Header for an athlete's questions. */
export function OverUnderSectionHeader({
  section,
  hidePromoHeader = false,
  reduceHeight = false,
  forSummary = false,
}: Props) {
  const {promoData} = section;
  // Optional chaining sends both a group without `promoData` and one whose `isPromo` is false
  // through this return, so the code below can read `type` and `lockTime` without further checks.
  if (!promoData?.isPromo) {
    return (
      <View style={styles.header}>
        <PlayerSectionBar
          section={section}
          countdownLabel={`${GAME_INFO}.picksLockIn`}
          reduceHeight={reduceHeight}
        />
      </View>
    );
  }
  // Empty if the translations don't include this type of promotion yet.
  const tagline = t(`pickSelection.playerBox.promoLabels.${promoData.type}`, '');
  return (
    <View style={styles.header}>
      {!hidePromoHeader && <RenderPromoTitle lockTime={promoData.lockTime} />}
      <FixedShadow style={styles.promoShadow}>
        <View style={styles.promoCard}>
          <PlayerSectionBar
            section={section}
            countdownLabel={`${GAME_INFO}.promoEndsIn`}
            reduceHeight={reduceHeight}
          />
        </View>
        {tagline && !forSummary && (
          <View style={styles.tagline}>
            <Text style={styles.taglineText}>{tagline}</Text>
          </View>
        )}
      </FixedShadow>
    </View>
  );
}
