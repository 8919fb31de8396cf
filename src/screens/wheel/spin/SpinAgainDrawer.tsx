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

const SLIDE = 300;

type Props = {
  showDrawer: boolean;
  /** Pays for another spin; ends when nothing is on its way any more. */
  spinAgain: () => Promise<unknown>;
  /** In cents. */
  entryFee: number;
  componentId: string;
  contestId: string;
  isLoading: boolean;
};

/** Where to go from a spin: to another one, to another amount, or out. */
export function SpinAgainDrawer({showDrawer, spinAgain, entryFee, componentId, contestId, isLoading}: Props) {
  const dispatch = useAppDispatch();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {pop, dismissModal} = useNavigation(componentId);
  const balance = useReduxSelector(selectLoadedBalances)?.currentBalance ?? UNKNOWN_AMOUNT;
  const [isBusy, setIsBusy] = useState(false);

  const position = useSharedValue(0);
  // Where "SKIP" was, there is a button that pays then.
  const {acceptsTaps, touchProps} = useGhostTapGuard(showDrawer, slowDoubleTapTime);
  useEffect(() => {
    position.set(withTiming(showDrawer ? 1 : 0, {duration: SLIDE}));
    return () => cancelAnimation(position);
  }, [showDrawer, position]);
  const {height} = styles.panel;
  const slide = useAnimatedStyle(() => ({transform: [{translateY: height * (1 - position.get())}]}));

  const log = (event: GAEvents) => void googleAnalyticsService.logEvent(event);
  const press = async (event: GAEvents, action: () => Promise<unknown>) => {
    setIsBusy(true);
    log(event);
    await action().finally(() => setIsBusy(false));
  };

  // Out of sight they can still be reached by keyboard.
  const disabled = !acceptsTaps || isLoading || isBusy;
  return (
    <Animated.View aria-hidden={!showDrawer} {...touchProps} style={[styles.panel, slide]}>
      <Text style={styles.balance}>{t('wheels.balance', {balance})}</Text>
      <PrimaryButton
        text={t('wheels.spinAgain', {entryFee})}
        disabled={disabled}
        onPress={() => void press(GAEvents.WHEELS_RESULTS_SPIN_AGAIN, spinAgain)}
        style={styles.button}
      />
      <View style={styles.ways}>
        <SecondaryButton
          text={t('wheels.chooseDifferentAmount')}
          disabled={disabled}
          onPress={() => void press(GAEvents.WHEELS_RESULTS_DIFFERENT_AMOUNT, pop)}
          style={[styles.button, styles.way, styles.otherAmount]}
        />
        <SecondaryButton
          text={t('wheels.close')}
          disabled={disabled}
          onPress={() => {
            dispatch(clearPicks({contestId, contestRenderType: ContestRenderTypes.wheels}));
            void press(GAEvents.WHEELS_RESULTS_CLOSE, dismissModal);
          }}
          style={[styles.button, styles.way, styles.close]}
        />
      </View>
      <LoadingSpinner loading={isLoading} container={styles.working} />
    </Animated.View>
  );
}
