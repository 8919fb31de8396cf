import {useEffect, useRef} from 'react';
import Animated, {SlideInDown, SlideOutDown} from 'react-native-reanimated';

import {openModalV2, useNavigation} from '@/app/navigation';
import {FixedShadow, PressableOpacity, Text} from '@/components';
import {NAVIGATION_SCREENS} from '@/constants';
import {ContestRenderTypes, PickEmPrizeTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {AngleUp} from '@/icons';
import {useGetRewards} from '@/operations';
import {navigation} from '@/platform/navigation';
import {
  selectMultiLinePrizeProperties,
  selectPickEmReward,
  selectPickEmSelections,
  useReduxSelector,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {COLORS, PICK_SELECTION, scaledWidth} from '@/theme';
import {ifNotched, isIOS} from '@/utils';

import {useGetMultiLineMultipliers} from '../prices/useGetMultiLineMultipliers';
import {themedStyles} from './bottomBar.styles';
import {InvalidEntryInfo} from './InvalidEntryInfo';
import {MultiLineEntryPreview} from './MultiLineEntryPreview';

const {styles} = themedStyles;

const slide = {in: SlideInDown.duration(300), out: SlideOutDown.duration(300)};
const wheelBottom = {bottom: scaledWidth(isIOS() ? ifNotched(24, 10) : 10)};

/** The border and the glow around the bar. */
function colorsOf(isFlex: boolean, hasReward: boolean) {
  if (hasReward) return {border: COLORS.REWARD_PRIMARY, glow: COLORS.REWARD_PRIMARY};
  if (isFlex) return {border: COLORS.BRAND_SECONDARY, glow: COLORS.COVERAGE_LIGHT};
  return {border: COLORS.BRAND_PRIMARY, glow: COLORS.DROP_SHADOW};
}

/** Follows the picks: how many are still missing, then what they pay. A press leads to the review. */
export function MultiLineBottomBar(scope: ContestScope) {
  const {contestId, contestRenderType} = scope;
  const {isOnTop} = useNavigation();
  const {getRewards} = useGetRewards();
  const {multipliers, isLoading, error} = useGetMultiLineMultipliers(scope);
  const {prizeType, minLegs, maxLegs} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const reward = useReduxSelector(selectPickEmReward({...scope, prizeType}));
  const picks = useReduxSelector(selectPickEmSelections(scope)) ?? {};

  const prize = multipliers?.[prizeType];
  const currentLegs = prize?.payouts[0]?.eligibleAnswers ?? Object.keys(picks).length;
  const hasEnoughLegs = currentLegs >= minLegs;
  const isWorthless = !isLoading && hasEnoughLegs && !prize;
  const isFlex = prizeType === PickEmPrizeTypes.flex;
  const isWheel = contestRenderType === ContestRenderTypes.wheels || prizeType === PickEmPrizeTypes.wheels;

  const openReview = () => {
    if (!isOnTop()) return;
    void getRewards();
    void navigation.dismissAllOverlays();
    const {MULTI_LINE, WHEELS} = NAVIGATION_SCREENS;
    const inputs = {contestId, contestRenderType};
    if (isWheel) openModalV2({screen: WHEELS.REVIEW_ENTRY, inputs});
    else openModalV2({screen: MULTI_LINE.REVIEW_ENTRY, inputs});
  };

  const latestOpen = useRef(openReview);
  useEffect(() => {
    latestOpen.current = openReview;
  });
  const isFull = currentLegs > 0 && currentLegs >= maxLegs;
  useEffect(() => {
    if (isFull) latestOpen.current();
  }, [isFull, currentLegs, maxLegs]);

  if (!currentLegs) return null;
  const {border, glow} = colorsOf(isFlex, Boolean(reward));
  return (
    <Animated.View entering={slide.in} exiting={slide.out} style={[styles.place, isWheel && wheelBottom]}>
      <FixedShadow
        style={{...PICK_SELECTION.DROP_SHADOW, shadowColor: glow}}
        box={{borderRadius: styles.bar.borderRadius}}
      >
        <PressableOpacity
          activeOpacity={0.8}
          onPress={openReview}
          style={[styles.bar, {borderColor: border}]}
        >
          <AngleUp width={scaledWidth(18)} color={COLORS.SECONDARY_TEXT} />
          <Animated.View style={styles.content}>
            {!hasEnoughLegs || isWorthless ? (
              <InvalidEntryInfo
                prizeType={prizeType}
                remainingLegs={minLegs - currentLegs}
                isWorthless={isWorthless}
                isLoading={isLoading}
                error={error}
              />
            ) : isWheel ? (
              <Text style={styles.title}>{t('wheels.bottomBar.reviewEntry')}</Text>
            ) : (
              <MultiLineEntryPreview
                currentLegs={currentLegs}
                prize={prize}
                isFlex={isFlex}
                isLoading={isLoading}
                reward={reward?.type}
              />
            )}
          </Animated.View>
        </PressableOpacity>
      </FixedShadow>
    </Animated.View>
  );
}
