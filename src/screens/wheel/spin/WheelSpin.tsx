import {deepEqual} from 'fast-equals';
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
import {useCheckSufficientFunds, useGetMultiLineMultipliers} from '@/operations';
import type {NavigationOptions, ScreenProps} from '@/platform/navigation/types';
import {internalEventEmitter} from '@/realtime';
import {useConfigService} from '@/services';
import {
  isSignedInAs,
  selectPickEmRawMultipliers,
  selectPickEmSelections,
  selectQuoteState,
  getSignedInUserId,
  store,
  useAppDispatch,
} from '@/store';
import {clearPicks} from '@/store/pickEm';
import {setViewingWheel} from '@/store/ui';
import {scaledWidth} from '@/theme';
import {
  formatMultiplierForWheelSegment,
  handleNetworkError,
  waitForPaint,
  readTimeout,
  toDecimal,
  withTimeout,
} from '@/utils';

import {WheelOfFortune} from '../wheelOfFortune/WheelOfFortune';
import {showSpinResult} from '../entrySubmission/showSpinResult';
import {useWheelEntry, type Spin} from '../entrySubmission/useWheelEntry';
import {BigWinnerCelebration} from './BigWinnerCelebration';
import {PayoutWindow} from './PayoutWindow';
import {SpinAgainDrawer} from './SpinAgainDrawer';
import {getWheelSettings} from './wheelSettings';
import {styles, wheelWidth} from './WheelSpin.styles';

const {QUESTION_LOCKED, QUESTION_SUSPENDED} = ErrorCodesEnum;
const PICKS_GONE = ErrorCodesEnum.INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION;
const lateForPicks: unknown[] = [QUESTION_LOCKED, QUESTION_SUSPENDED];

/** The picks live as long as the game is open, unless the player can't play it where they are. */
function usePicksOfTheGame(contestId: string) {
  const dispatch = useAppDispatch();
  const dropPicks = () =>
    void dispatch(clearPicks({contestId, contestRenderType: ContestRenderTypes.wheels}));
  useOnModalDismissed(NAVIGATION_SCREENS.WHEELS.REVIEW_ENTRY, dropPicks);
  useOnModalDismissed(NAVIGATION_SCREENS.LOCATION.WHEELS_DENIED, dropPicks);
}

/**
 * Whoever leaves the turning wheel, on any way, has paid for it: they are told what it would have shown, and find no
 * review that would be paid for again.
 */
function useEarlyLeave(spin: Spin, {isTurning, isPaying}: {isTurning: boolean; isPaying: boolean}) {
  const dispatch = useAppDispatch();
  const {dismissModal} = useNavigation(NAVIGATION_SCREENS.WHEELS.REVIEW_ENTRY);
  const [playerId] = useState(getSignedInUserId);
  const leave = useEffectEvent(() => {
    if (!isSignedInAs(playerId)) return spin.onResultShown();
    if (!(isTurning || isPaying)) return;
    dispatch(clearPicks({contestId: spin.contestId, contestRenderType: ContestRenderTypes.wheels}));
    void dismissModal();
    // A tapped notification leads away, and closes every banner that is there by then.
    if (isTurning) void waitForPaint().then(() => showSpinResult(spin));
  });
  useEffect(() => leave, []);
}

function useViewingWheel(onShown: Props['onShown']) {
  const dispatch = useAppDispatch();
  const tellShown = useEffectEvent(() => onShown?.());
  useEffect(() => {
    tellShown();
    dispatch(setViewingWheel({viewingWheel: true}));
    return () => void dispatch(setViewingWheel({viewingWheel: false}));
  }, [dispatch]);
}

/** What the picks would pay. The prices alone may have failed to load, which is no reason to give the picks up. */
function usePrices({contestId, rawSelections}: Spin) {
  const scope = {contestId, contestRenderType: ContestRenderTypes.wheels};
  const {getMultiLinePaytables} = useGetMultiLineMultipliers({...scope, isSecondary: true});
  /** A reward that the last spin has used up is in the old prices still. */
  const known = () =>
    ['priced', 'moving', 'current'].includes(selectQuoteState(scope)(store.getState()))
      ? selectPickEmRawMultipliers(scope)(store.getState())
      : undefined;
  const arePicksThere = () => deepEqual(selectPickEmSelections(scope)(store.getState()), rawSelections);

  const readPrices = async () => {
    if (known() || !arePicksThere()) return {prizesPerGroup: known()};
    const {error} = await withTimeout(getMultiLinePaytables({}), readTimeout).catch(handleNetworkError);
    return {prizesPerGroup: known(), error: arePicksThere() ? error : undefined};
  };
  return {readPrices};
}

type Props = ScreenProps & Spin & {onShown?: () => void};

/** The server has drawn a number: here the wheel shows which, and may be paid to turn again. */
export function WheelSpin({componentId, onShown, ...firstSpin}: Props) {
  const {contestId, entryFee, entrySelections, rawSelections} = firstSpin;
  const configService = useConfigService();
  const {pop, dismissModal} = useNavigation(componentId);
  const {showSpinAgainInsufficientFundsPopUp} = useCheckSufficientFunds({componentId});
  const {readPrices} = usePrices(firstSpin);
  usePicksOfTheGame(contestId);
  useViewingWheel(onShown);

  const [spin, setSpin] = useState<Spin & {count: number}>({...firstSpin, count: 1});
  const [isSpinFinished, setIsSpinFinished] = useState(false);
  const [showDrawer, setShowDrawer] = useState(false);
  const activeSegment = useSharedValue(0);
  const [{haptics, ...settings}] = useState(() => getWheelSettings(configService));
  const reaches = (name: string, usual: number) =>
    spin.multiplier >= configService.getValue(`defaults.wheels.${name}`, usual);

  const respin = (next: Spin) => {
    setShowDrawer(false);
    setIsSpinFinished(false);
    setSpin(({count}) => ({...next, count: count + 1}));
  };

  const fee = toDecimal(entryFee);
  const {verifyAndSubmitEntry, isLoading} = useWheelEntry({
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
        showReSpinDrawer: () => setShowDrawer(true),
      }),
    onPicksUnavailable: error => showFailure(error),
    onError: async error => {
      if (lateForPicks.includes(error.errorCode)) await dismissModal();
      showFailure(error);
    },
  });

  useEarlyLeave(spin, {isTurning: !isSpinFinished, isPaying: isLoading});

  const spinAgain = async () => {
    prepareForSubmit();
    const {prizesPerGroup, error} = await readPrices();
    if (prizesPerGroup) return verifyAndSubmitEntry({prizesPerGroup});
    if (error) return showFailure(error);
    await dismissModal();
    showNagAlert({
      type: NagAlertTypes.INFO,
      i18nKey: `errorMessaging.${PICKS_GONE}.content`,
      disableModalDismiss: true,
    });
  };

  const finish = () => {
    spin.onResultShown();
    setIsSpinFinished(true);
    setShowDrawer(true);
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
          haptics={haptics}
          spin={spin.count}
          segments={spin.wheelSegments}
          winner={spin.winningSegmentIndex}
          width={wheelWidth()}
          activeSegment={activeSegment}
          onSpinEnd={finish}
          textFormatter={formatMultiplierForWheelSegment}
        />
      </View>
      <BigWinnerCelebration
        isWheelFinished={isSpinFinished}
        showConfetti={reaches('confettiThreshold', 3.5)}
        showImages={reaches('imageThreshold', 10)}
        resetTrigger={spin.count}
      />
      <SpinAgainDrawer
        showDrawer={showDrawer}
        spinAgain={spinAgain}
        entryFee={fee.toNumber()}
        componentId={componentId}
        contestId={contestId}
        isLoading={isLoading}
      />
    </View>
  );
}

WheelSpin.options = {
  topBar: {visible: false},
  bottomTabs: {visible: false},
  statusBar: {style: 'light'},
  // Fingers turn the wheel.
  gestureEnabled: false,
} satisfies NavigationOptions;
