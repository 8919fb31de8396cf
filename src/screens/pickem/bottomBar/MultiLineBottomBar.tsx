import {useEffect, useEffectEvent, useLayoutEffect} from 'react';
import {View} from 'react-native';

import {AngleUp, FixedShadow, PressableOpacity, prizeConfigs, SlidingView, Text} from '@/components';
import {ContestRenderTypes, PickEmPrizeTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openModalV2, useIsScreenInView, useNavigation} from '@/navigation';
import {useGetRewards} from '@/operations';
import {navigation} from '@/platform/navigation';
import {recordLayoutChange} from '@/platform/touchable/doubleTaps';
import {useRemoveUnavailableReward} from '@/screens/shared/rewards/useRemoveUnavailableReward';
import {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
import {
  selectIsEntryPaymentPending,
  selectIsPickEmRewardUnavailable,
  selectMultiLinePrizeProperties,
  selectPickEmPrizeData,
  selectPickEmPrizeType,
  selectPickEmReward,
  selectPickEmSelections,
  selectPricesError,
  useReduxSelector,
  type RootState,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {COLORS, PICK_SELECTION, scaledWidth} from '@/theme';
import {ifGestureNavigation} from '@/utils';

import {useGetMultiLineMultipliers} from '../prices/useGetMultiLineMultipliers';
import {styles} from './bottomBar.styles';
import {InvalidEntryInfo} from './InvalidEntryInfo';
import {MultiLineEntryPreview} from './MultiLineEntryPreview';

const wheelBottom = () => ({bottom: scaledWidth(ifGestureNavigation(0, 10))});

/** Those of the last price: a pick counts once it is priced. */
const selectCurrentLegs = (scope: ContestScope) => (state: RootState) => {
  const {prizeType} = selectMultiLinePrizeProperties(scope)(state);
  const prize = selectPickEmPrizeData(scope)(state)?.[prizeType];
  return prize?.payouts[0]?.eligibleAnswers ?? Object.keys(selectPickEmSelections(scope)(state) ?? {}).length;
};

const rewardColors = {border: COLORS.REWARD_PRIMARY, glow: COLORS.REWARD_PRIMARY};

function Bar({isWheel, ...scope}: ContestScope & {isWheel: boolean}) {
  const {contestId, contestRenderType} = scope;
  const {isOnTop} = useNavigation();
  const {getRewards} = useGetRewards();
  const currentLegs = useReduxSelector(selectCurrentLegs(scope));
  const hasLegs = currentLegs > 0;
  // Without a pick there is nothing to ask for.
  const {multipliers, isLoading} = useGetMultiLineMultipliers({...scope, isSecondary: !hasLegs});
  const errorCode = useReduxSelector(selectPricesError(scope));
  const {prizeType, minLegs, maxLegs} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const reward = useReduxSelector(selectPickEmReward({...scope, prizeType}));
  const isInView = useIsScreenInView();
  const isRewardGone = useReduxSelector(selectIsPickEmRewardUnavailable(scope));
  const isPaying = useReduxSelector(selectIsEntryPaymentPending(scope));
  // An open review does it itself. The entry that is being paid for has used it up.
  useRemoveUnavailableReward(scope, hasLegs && isInView && isRewardGone && !isPaying);

  const prize = multipliers?.[prizeType];
  const hasEnoughLegs = currentLegs >= minLegs;
  const isWorthless = !isLoading && hasEnoughLegs && !prize;
  const {border, glow} = reward ? rewardColors : prizeConfigs[prizeType].bar;

  const openReview = () => {
    if (!isOnTop()) return;
    void getRewards();
    void navigation.dismissAllOverlays();
    const {MULTI_LINE, WHEELS} = NAVIGATION_SCREENS;
    const inputs = {contestId, contestRenderType};
    if (isWheel) openModalV2({screen: WHEELS.REVIEW_ENTRY, inputs});
    else openModalV2({screen: MULTI_LINE.REVIEW_ENTRY, inputs});
  };

  const openFull = useEffectEvent(openReview);
  const isFull = hasLegs && currentLegs >= maxLegs;
  useEffect(() => {
    if (isFull) openFull();
  }, [isFull, currentLegs, maxLegs]);

  return (
    <SlidingView isShown={hasLegs} from="bottom" duration={300}>
      <FixedShadow
        style={{...PICK_SELECTION.DROP_SHADOW, shadowColor: glow}}
        box={{borderRadius: styles.bar.borderRadius}}
      >
        <PressableOpacity
          activeOpacity={0.8}
          countsDoubleTapOnce
          onPress={openReview}
          style={[styles.bar, {borderColor: border}]}
        >
          <AngleUp width={scaledWidth(18)} color={COLORS.SECONDARY_TEXT} />
          <View style={styles.content}>
            {!hasEnoughLegs || isWorthless ? (
              <InvalidEntryInfo
                prizeType={prizeType}
                remainingLegs={minLegs - currentLegs}
                hasNoPayout={isWorthless}
                isLoading={isLoading}
                errorCode={errorCode}
              />
            ) : isWheel ? (
              <Text style={styles.title}>{t('wheels.bottomBar.reviewEntry')}</Text>
            ) : (
              <MultiLineEntryPreview
                currentLegs={currentLegs}
                prize={prize}
                prizeType={prizeType}
                isLoading={isLoading}
                reward={reward?.type}
              />
            )}
          </View>
        </PressableOpacity>
      </FixedShadow>
    </SlidingView>
  );
}

/** Follows the picks: how many are still missing, then what they pay. A press leads to the review. */
export function MultiLineBottomBar(scope: ContestScope) {
  const isWheel = useReduxSelector(
    state =>
      scope.contestRenderType === ContestRenderTypes.wheels ||
      selectPickEmPrizeType(scope)(state) === PickEmPrizeTypes.wheels,
  );
  // It would cover the choices that a search finds, and take the taps that are meant for them.
  const isSearching = useKeyboardHeight() > 0;
  // A pick takes the keyboard away, after which other choices may lie beneath the finger.
  useLayoutEffect(recordLayoutChange, [isSearching]);
  return (
    <View style={[styles.place, isWheel && wheelBottom(), isSearching && styles.away]}>
      <Bar {...scope} isWheel={isWheel} />
    </View>
  );
}
