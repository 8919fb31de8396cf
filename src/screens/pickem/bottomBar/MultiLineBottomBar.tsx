import {useEffect, useEffectEvent, useLayoutEffect, type ComponentProps} from 'react';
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
import {ifGestureNavigation, type OperationError} from '@/utils';

import {useGetMultiLineMultipliers} from '../prices/useGetMultiLineMultipliers';
import {styles} from './bottomBar.styles';
import {InvalidEntryInfo} from './InvalidEntryInfo';
import {MultiLineEntryPreview} from './MultiLineEntryPreview';

const getWheelBarStyle = () => ({bottom: scaledWidth(ifGestureNavigation(0, 10))});

const rewardColors = {border: COLORS.REWARD_PRIMARY, glow: COLORS.REWARD_PRIMARY};

/** Returns the number of picks that the displayed payout is based on. Falls back to the current number of picks. */
const selectCurrentLegs = (scope: ContestScope) => (state: RootState) => {
  const {prizeType} = selectMultiLinePrizeProperties(scope)(state);
  const prize = selectPickEmPrizeData(scope)(state)?.[prizeType];
  return prize?.payouts[0]?.eligibleAnswers ?? Object.keys(selectPickEmSelections(scope)(state) ?? {}).length;
};

type BarContentProps = ComponentProps<typeof MultiLineEntryPreview> & {
  minLegs: number;
  errorCode?: OperationError['errorCode'];
  isWheel: boolean;
};

function BarContent({minLegs, errorCode, isWheel, ...preview}: BarContentProps) {
  const {currentLegs, prize, prizeType, isLoading} = preview;
  const hasEnoughLegs = currentLegs >= minLegs;
  const hasNoPayout = hasEnoughLegs && !prize && !isLoading;
  if (!hasEnoughLegs || hasNoPayout) {
    return (
      <InvalidEntryInfo
        prizeType={prizeType}
        remainingLegs={minLegs - currentLegs}
        hasNoPayout={hasNoPayout}
        isLoading={isLoading}
        errorCode={errorCode}
      />
    );
  }
  if (isWheel) return <Text style={styles.title}>{t('wheels.bottomBar.reviewEntry')}</Text>;
  return <MultiLineEntryPreview {...preview} />;
}

function ReviewBar({isWheel, ...scope}: ContestScope & {isWheel: boolean}) {
  const {contestId, contestRenderType} = scope;
  const {isOnTop} = useNavigation();
  const {getRewards} = useGetRewards();
  const currentLegs = useReduxSelector(selectCurrentLegs(scope));
  const hasLegs = currentLegs > 0;
  // `isSecondary` prevents price requests while there are no picks.
  const {multipliers, isLoading} = useGetMultiLineMultipliers({...scope, isSecondary: !hasLegs});
  const errorCode = useReduxSelector(selectPricesError(scope));
  const {prizeType, minLegs, maxLegs} = useReduxSelector(selectMultiLinePrizeProperties(scope));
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
    const {MULTI_LINE, WHEELS} = NAVIGATION_SCREENS;
    const inputs = {contestId, contestRenderType};
    if (isWheel) openModalV2({screen: WHEELS.REVIEW_ENTRY, inputs});
    else openModalV2({screen: MULTI_LINE.REVIEW_ENTRY, inputs});
  };

  const isFull = hasLegs && currentLegs >= maxLegs;
  const onFull = useEffectEvent(openReview);
  useEffect(() => {
    if (isFull) onFull();
  }, [isFull, currentLegs, maxLegs]);

  const {border, glow} = reward ? rewardColors : prizeConfigs[prizeType].bar;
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
            <BarContent
              currentLegs={currentLegs}
              minLegs={minLegs}
              prize={multipliers?.[prizeType]}
              prizeType={prizeType}
              isLoading={isLoading}
              errorCode={errorCode}
              reward={reward?.type}
              isWheel={isWheel}
            />
          </View>
        </PressableOpacity>
      </FixedShadow>
    </SlidingView>
  );
}

/**
 * Shows how many more picks are needed, or the payout once there are enough. Opens the review screen when pressed or
 * when the entry is full.
 */
export function MultiLineBottomBar(scope: ContestScope) {
  const isWheel = useReduxSelector(
    state =>
      scope.contestRenderType === ContestRenderTypes.wheels ||
      selectPickEmPrizeType(scope)(state) === PickEmPrizeTypes.wheels,
  );
  // Hide the bar while the keyboard is open, so it doesn't cover the search results.
  const isKeyboardOpen = useKeyboardHeight() > 0;
  // The choices move when the keyboard opens or closes. Prevent a double tap from picking two of them.
  useLayoutEffect(recordLayoutChange, [isKeyboardOpen]);
  return (
    <View style={[styles.container, isWheel && getWheelBarStyle(), isKeyboardOpen && styles.hidden]}>
      <ReviewBar {...scope} isWheel={isWheel} />
    </View>
  );
}
