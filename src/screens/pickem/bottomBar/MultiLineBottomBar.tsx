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
  selectPickEmReward,
  selectPickEmSelections,
  selectPricesError,
  useReduxSelector,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {COLORS, PICK_SELECTION, scaledWidth} from '@/theme';
import {ifGestureNavigation} from '@/utils';

import {useGetMultiLineMultipliers} from '../prices/useGetMultiLineMultipliers';
import {styles} from './bottomBar.styles';
import {InvalidEntryInfo} from './InvalidEntryInfo';
import {MultiLineEntryPreview} from './MultiLineEntryPreview';

const {MULTI_LINE, WHEELS} = NAVIGATION_SCREENS;

const getWheelBarStyle = () => ({bottom: scaledWidth(ifGestureNavigation(0, 10))});

const rewardColors = {border: COLORS.REWARD_PRIMARY, glow: COLORS.REWARD_PRIMARY};

/**
 * Shows how many more picks are needed, or the payout once there are enough. Opens the review screen when pressed or
 * when the entry is full.
 */
export function MultiLineBottomBar({contestId, contestRenderType}: ContestScope) {
  const scope = {contestId, contestRenderType};
  const {isOnTop} = useNavigation();
  const {getRewards} = useGetRewards();
  const {prizeType, minLegs, maxLegs} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const isWheel = contestRenderType === ContestRenderTypes.wheels || prizeType === PickEmPrizeTypes.wheels;

  const picks = useReduxSelector(selectPickEmSelections(scope)) ?? {};
  const prize = useReduxSelector(selectPickEmPrizeData(scope))?.[prizeType];
  // While the prices of new picks load, the bar keeps showing the previous number of picks with its payout.
  const currentLegs = prize?.payouts[0]?.eligibleAnswers ?? Object.keys(picks).length;
  const hasLegs = currentLegs > 0;
  // `isSecondary` prevents price requests while there are no picks.
  const {isLoading} = useGetMultiLineMultipliers({...scope, isSecondary: !hasLegs});
  const errorCode = useReduxSelector(selectPricesError(scope));

  const reward = useReduxSelector(selectPickEmReward({...scope, prizeType}));
  const isInView = useIsScreenInView();
  const isRewardUnavailable = useReduxSelector(selectIsPickEmRewardUnavailable(scope));
  const isPaying = useReduxSelector(selectIsEntryPaymentPending(scope));
  // Keep the reward during a payment, because the new entry uses it. The review screen removes unavailable rewards
  // itself.
  const shouldRemoveReward = hasLegs && isRewardUnavailable && isInView && !isPaying;
  useRemoveUnavailableReward(scope, shouldRemoveReward);

  const openReview = () => {
    if (!isOnTop()) return;
    void getRewards();
    void navigation.dismissAllOverlays();
    openModalV2({screen: isWheel ? WHEELS.REVIEW_ENTRY : MULTI_LINE.REVIEW_ENTRY, inputs: scope});
  };

  const isFull = hasLegs && currentLegs >= maxLegs;
  const onFull = useEffectEvent(openReview);
  useEffect(() => {
    if (isFull) onFull();
  }, [isFull, currentLegs, maxLegs]);

  // Hide the bar while the keyboard is open, so it doesn't cover the search results.
  const isKeyboardOpen = useKeyboardHeight() > 0;
  // The choices move when the keyboard opens or closes. Prevent a double tap from picking two of them.
  useLayoutEffect(recordLayoutChange, [isKeyboardOpen]);

  const renderContent = () => {
    const remainingLegs = minLegs - currentLegs;
    const hasNoPayout = !prize && !isLoading;
    if (remainingLegs > 0 || hasNoPayout) {
      return (
        <InvalidEntryInfo
          prizeType={prizeType}
          remainingLegs={remainingLegs}
          isLoading={isLoading}
          errorCode={errorCode}
        />
      );
    }
    if (isWheel) return <Text style={styles.title}>{t('wheels.bottomBar.reviewEntry')}</Text>;
    return (
      <MultiLineEntryPreview
        currentLegs={currentLegs}
        prize={prize}
        prizeType={prizeType}
        isLoading={isLoading}
        reward={reward?.type}
      />
    );
  };

  const {border, glow} = reward ? rewardColors : prizeConfigs[prizeType].bar;
  return (
    <View style={[styles.container, isWheel && getWheelBarStyle(), isKeyboardOpen && styles.hidden]}>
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
            <View style={styles.content}>{renderContent()}</View>
          </PressableOpacity>
        </FixedShadow>
      </SlidingView>
    </View>
  );
}
