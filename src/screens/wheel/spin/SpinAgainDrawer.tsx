import {useEffect, useState} from 'react';
import {View} from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

import {LoadingSpinner, PrimaryButton, SecondaryButton, Text, useGhostTapGuard} from '@/components';
import {GAEvents} from '@/constants/analytics';
import {ContestRenderTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {useNavigation} from '@/navigation';
import {slowDoubleTapTime} from '@/platform/touchable/useHasJustChanged';
import {useGoogleAnalyticsService} from '@/services';
import {selectLoadedBalances, useAppDispatch, useReduxSelector} from '@/store';
import {clearPicks} from '@/store/pickEm';
import {UNKNOWN_AMOUNT} from '@/utils';

import {styles} from './SpinAgainDrawer.styles';

/** In milliseconds. */
const SLIDE_DURATION = 300;

type Props = {
  showDrawer: boolean;
  /** Pays for another spin. The buttons stay disabled until the promise settles. */
  spinAgain: () => Promise<unknown>;
  /** In cents. */
  entryFee: number;
  componentId: string;
  contestId: string;
  isLoading: boolean;
};

/** Lets the player pay for another spin with the same picks, change the entry fee, or close the game. */
export function SpinAgainDrawer({showDrawer, spinAgain, entryFee, componentId, contestId, isLoading}: Props) {
  const dispatch = useAppDispatch();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {pop, dismissModal} = useNavigation(componentId);
  const balance = useReduxSelector(selectLoadedBalances)?.currentBalance ?? UNKNOWN_AMOUNT;
  const [isBusy, setIsBusy] = useState(false);

  const slideProgress = useSharedValue(0);
  // The drawer opens on top of the SKIP button. Ignore taps briefly so that a double tap on SKIP doesn't pay for
  // another spin.
  const {acceptsTaps, touchProps} = useGhostTapGuard(showDrawer, slowDoubleTapTime);
  useEffect(() => {
    slideProgress.set(withTiming(showDrawer ? 1 : 0, {duration: SLIDE_DURATION}));
    return () => cancelAnimation(slideProgress);
  }, [showDrawer, slideProgress]);
  const {height} = styles.panel;
  const slideStyle = useAnimatedStyle(() => ({
    transform: [{translateY: height * (1 - slideProgress.get())}],
  }));

  const logAndRun = async (event: GAEvents, action: () => Promise<unknown>) => {
    setIsBusy(true);
    void googleAnalyticsService.logEvent(event);
    await action().finally(() => setIsBusy(false));
  };

  // `acceptsTaps` is false while the drawer is hidden, so hidden buttons don't respond to the keyboard.
  const disabled = !acceptsTaps || isLoading || isBusy;
  return (
    <Animated.View aria-hidden={!showDrawer} {...touchProps} style={[styles.panel, slideStyle]}>
      <Text style={styles.balance}>{t('wheels.balance', {balance})}</Text>
      <PrimaryButton
        text={t('wheels.spinAgain', {entryFee})}
        disabled={disabled}
        onPress={() => void logAndRun(GAEvents.WHEELS_RESULTS_SPIN_AGAIN, spinAgain)}
        style={styles.button}
      />
      <View style={styles.secondaryButtons}>
        <SecondaryButton
          text={t('wheels.chooseDifferentAmount')}
          disabled={disabled}
          onPress={() => void logAndRun(GAEvents.WHEELS_RESULTS_DIFFERENT_AMOUNT, pop)}
          style={[styles.button, styles.secondaryButton, styles.otherAmount]}
        />
        <SecondaryButton
          text={t('wheels.close')}
          disabled={disabled}
          onPress={() => {
            dispatch(clearPicks({contestId, contestRenderType: ContestRenderTypes.wheels}));
            void logAndRun(GAEvents.WHEELS_RESULTS_CLOSE, dismissModal);
          }}
          style={[styles.button, styles.secondaryButton, styles.close]}
        />
      </View>
      <LoadingSpinner loading={isLoading} container={styles.spinner} />
    </Animated.View>
  );
}
