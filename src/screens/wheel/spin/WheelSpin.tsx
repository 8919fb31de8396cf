/*
 * Runs the cycle of a paid spin: the wheel turns to the winning segment, the payout and
 * celebration appear, and the drawer offers another spin. `isSpinFinished` switches between these
 * phases, and `spin` holds the result being shown. Paying again fetches new prices, submits the
 * same picks and fee, and replaces `spin`, which restarts the wheel. The wheel and the payout
 * window share `activeSegment`, so the window follows the pointer without re-rendering.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';
import {useSharedValue} from 'react-native-reanimated';

import {ProductSelect, RasterImage, StatusBarSpace, useOnModalDismissed} from '@/components';
import {ErrorCodesEnum} from '@/constants/errorCodes';
import {NagAlertTypes} from '@/constants/presentation';
import {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {TesselLogo} from '@/icons/logos/TesselMarks';
import {ZarnDazuzarLogoSVG} from '@/icons/logos/ZarnMarks';
import {showFailure, showNagAlert, prepareForSubmit, useNavigation} from '@/navigation';
import {useCheckSufficientFunds} from '@/operations';
import type {NavigationOptions, ScreenProps} from '@/platform/navigation/types';
import {internalEventEmitter} from '@/realtime';
import {useConfigService} from '@/services';
import {useAppDispatch} from '@/store';
import {clearPicks} from '@/store/pickEm';
import {setViewingWheel} from '@/store/ui';
import {scaledWidth} from '@/theme';
import {formatMultiplierForWheelSegment, toDecimal} from '@/utils';

import {useWheelEntry, type Spin} from '../entrySubmission/useWheelEntry';
import {WheelOfFortune} from '../wheelOfFortune/WheelOfFortune';
import {BigWinnerCelebration} from './BigWinnerCelebration';
import {PayoutWindow} from './PayoutWindow';
import {SpinAgainDrawer} from './SpinAgainDrawer';
import {useFetchRespinPrices} from './useFetchRespinPrices';
import {useHandleEarlyExit} from './useHandleEarlyExit';
import {getWheelSettings} from './wheelSettings';
import {styles, getWheelWidth} from './WheelSpin.styles';

const {QUESTION_LOCKED, QUESTION_SUSPENDED} = ErrorCodesEnum;
const PICKS_UNAVAILABLE = ErrorCodesEnum.INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION;
/**
 * Typed as `unknown[]` so that `includes` accepts any error code.
 */
const closedQuestionErrors: unknown[] = [QUESTION_LOCKED, QUESTION_SUSPENDED];

type Props = ScreenProps &
  Spin & {
    /** Called after the first render. */
    onRendered?: () => void;
  };

/** Spins the wheel to the result of a paid entry, and lets the player pay for another spin. */
export function WheelSpin({componentId, onRendered, ...firstSpin}: Props) {
  // The picks and the fee come from the first spin and stay the same for every further one. Only
  // the result, the segments and the callbacks are read from the `spin` state.
  const {contestId, entryFee, entrySelections, rawSelections} = firstSpin;
  const dispatch = useAppDispatch();
  const configService = useConfigService();
  const {pop, dismissModal} = useNavigation(componentId);
  const {showSpinAgainInsufficientFundsPopUp} = useCheckSufficientFunds({componentId});
  const {fetchRespinPrices} = useFetchRespinPrices(firstSpin);

  // Keep the picks for another spin until the player closes the game or the location denial modal.
  const clearWheelPicks = () =>
    void dispatch(clearPicks({contestId, contestRenderType: ContestRenderTypes.wheels}));
  useOnModalDismissed(NAVIGATION_SCREENS.WHEELS.REVIEW_ENTRY, clearWheelPicks);
  useOnModalDismissed(NAVIGATION_SCREENS.LOCATION.WHEELS_DENIED, clearWheelPicks);

  // An effect event calls the current `onRendered` without making it a dependency, so a new
  // callback doesn't report a second time.
  const reportRendered = useEffectEvent(() => onRendered?.());
  // Reporting the render tells the opening screen that this spin was shown. The cleanup resets the
  // flag in the store however the screen is closed.
  useEffect(() => {
    reportRendered();
    dispatch(setViewingWheel({viewingWheel: true}));
    return () => void dispatch(setViewingWheel({viewingWheel: false}));
  }, [dispatch]);

  // `count` is part of the keys of the wheel and the payout window, so each spin mounts them anew,
  // even if its result equals the previous one.
  const [spin, setSpin] = useState<Spin & {count: number}>({...firstSpin, count: 1});
  const [isSpinFinished, setIsSpinFinished] = useState(false);
  const activeSegment = useSharedValue(0);
  // Read once, so a configuration update can't change the animation in the middle of a spin.
  const [settings] = useState(() => getWheelSettings(configService));
  const confettiThreshold = configService.getValue('defaults.wheels.confettiThreshold', 3.5);
  const imageThreshold = configService.getValue('defaults.wheels.imageThreshold', 10);

  // React batches both updates into one render. The drawer closes and the celebration resets in
  // the same step in which the new wheel mounts, so the new result isn't shown before its spin.
  const respin = (nextSpin: Spin) => {
    setIsSpinFinished(false);
    setSpin(({count}) => ({...nextSpin, count: count + 1}));
  };

  const fee = toDecimal(entryFee);
  // Submits with the segments of the spin on display as the layout. An accepted entry comes back
  // through `onSpin`, which starts the next spin on this screen instead of opening another one.
  const {verifyAndSubmitEntry, isLoading: isPaying} = useWheelEntry({
    contestId,
    rawSelections,
    entrySelections,
    entryFee: fee,
    layout: spin.wheelSegments,
    close: dismissModal,
    onSpin: respin,
    onAccepted: () => internalEventEmitter.emit('wheelsEntrySubmitted'),
    onInsufficientFunds: () =>
      showSpinAgainInsufficientFundsPopUp({
        entryFee: fee,
        editEntryAmount: () => void pop(),
        // Does nothing, because the drawer is still open behind the popup.
        showReSpinDrawer: () => {},
      }),
    onPicksUnavailable: error => showFailure(error),
    // If a question has closed, the modal is dismissed first and the error is shown afterwards.
    // With other errors, the player stays here and can use the drawer again.
    onError: async error => {
      if (closedQuestionErrors.includes(error.errorCode)) await dismissModal();
      showFailure(error);
    },
  });

  // Paying for the next spin counts separately from spinning, because it happens while the last
  // result is still shown.
  useHandleEarlyExit(spin, {isSpinning: !isSpinFinished, isPaying});

  // The drawer keeps its buttons disabled until this promise settles, so each path returns or
  // awaits its work.
  const spinAgain = async () => {
    prepareForSubmit();
    // There are three outcomes. New prices lead to payment and an error is shown in place. If
    // there is neither, the picks are no longer available, so the modal closes before the alert
    // appears.
    const {prizesPerGroup, error} = await fetchRespinPrices();
    if (prizesPerGroup) return verifyAndSubmitEntry({prizesPerGroup});
    if (error) return showFailure(error);
    await dismissModal();
    showNagAlert({
      type: NagAlertTypes.INFO,
      i18nKey: `errorMessaging.${PICKS_UNAVAILABLE}.content`,
      disableModalDismiss: true,
    });
  };

  // Calls the callback of the current spin, so after a respin the new entry is reported and not
  // the first one.
  const handleSpinEnd = () => {
    spin.onResultShown();
    setIsSpinFinished(true);
  };

  return (
    <View style={styles.page}>
      <RasterImage
        source={require('@/assets/nebula.png')}
        alt=""
        resizeMode="cover"
        style={styles.background}
      />
      <StatusBarSpace />
      <View style={styles.logo}>
        <ProductSelect overrides={{sports_tessel: <TesselLogo width={scaledWidth(180)} />}}>
          <ZarnDazuzarLogoSVG width={scaledWidth(180)} />
        </ProductSelect>
      </View>
      <PayoutWindow
        key={`window ${spin.count}`}
        wheelSegments={spin.wheelSegments}
        activeSegment={activeSegment}
        payout={spin.potentialPayout}
        winningMultiplier={spin.winningSegmentIndex}
        finalMultiplier={spin.multiplier}
        isSpinFinished={isSpinFinished}
        entrySelections={entrySelections}
        payoutBoost={spin.payoutBoost}
      />
      <View style={styles.wheel}>
        <WheelOfFortune
          key={`wheel ${spin.count}`}
          {...settings}
          spin={spin.count}
          segments={spin.wheelSegments}
          winner={spin.winningSegmentIndex}
          width={getWheelWidth()}
          activeSegment={activeSegment}
          onSpinEnd={handleSpinEnd}
          textFormatter={formatMultiplierForWheelSegment}
        />
      </View>
      <BigWinnerCelebration
        isWheelFinished={isSpinFinished}
        showConfetti={spin.multiplier >= confettiThreshold}
        showImages={spin.multiplier >= imageThreshold}
        resetTrigger={spin.count}
      />
      <SpinAgainDrawer
        showDrawer={isSpinFinished}
        spinAgain={spinAgain}
        entryFee={fee.toNumber()}
        componentId={componentId}
        contestId={contestId}
        isLoading={isPaying}
      />
    </View>
  );
}

// Without the top bar and the swipe gesture, the player leaves through the drawer, which accepts
// taps only after the spin.
WheelSpin.options = {
  topBar: {visible: false},
  bottomTabs: {visible: false},
  statusBar: {style: 'light'},
  // Swiping across the wheel must not close the screen.
  gestureEnabled: false,
} satisfies NavigationOptions;
