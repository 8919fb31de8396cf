/*
 * Screen where a wheel entry is checked and paid for. Picks from the store feed both the list and
 * the submission, the fee choice feeds the price request, and the prices decide whether the player
 * can pay. Below the list, a panel shows either a price failure with a retry, or the fee controls,
 * reward selector and pay button. During a submission the fee controls are locked and the remove
 * buttons hidden.
 */
import {useEffect, useState} from 'react';
import {Keyboard, View} from 'react-native';

import {contrastingBarStyle, FieldsLockedContext, ModalHeader, ScrollView} from '@/components';
import {NagAlertTypes} from '@/constants/presentation';
import {ContestRenderTypes} from '@/constants/schema';
import {showNagAlert, useIsScreenInView} from '@/navigation';
import {useCheckSufficientFunds, usePickedGroups, usePickEmSelectionQualifiers} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {PayButton} from '@/screens/shared/PayButton';
import {PricesFailure} from '@/screens/shared/review/PricesFailure';
import {useFetchReviewData} from '@/screens/shared/review/useFetchReviewData';
import {useHint} from '@/screens/shared/review/useHint';
import {usePayButtonHandler} from '@/screens/shared/review/usePayButtonHandler';
import {useShowDroppedPicks} from '@/screens/shared/review/useShowDroppedPicks';
import {PromoSelector} from '@/screens/shared/rewards/PromoSelector';
import {useCloseModal} from '@/screens/shared/useCloseModal';
import {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
import {selectPickEmReward, selectPickEmSelections, selectWheelsContestData, useReduxSelector} from '@/store';
import {scaledWidth} from '@/theme';

import {useWheelEntry} from '../entrySubmission/useWheelEntry';
import {GameLogo} from '../guides/WhirloLogo';
import {createEntrySelections} from '../picks/entrySelections';
import {FeeHeader} from './FeeHeader';
import {FeePanel} from './FeePanel';
import {styles} from './review.styles';
import {ReviewedPicks} from './ReviewedPicks';
import {useOpenWheel} from './useOpenWheel';
import {useWheelFee} from './useWheelFee';
import {useWheelPrices} from './useWheelPrices';

const texts = 'wheels.reviewEntry';

type Props = ScreenProps & {
  contestId: string;
  contestRenderType?: string;
};

/** Lets the player review the picks, choose the entry fee, and pay for the spin. */
export function WheelsReviewEntry({componentId, contestId}: Props) {
  // The render type is fixed, so the selectors and hooks below read the wheel contest's data. This
  // is a new object on each render, so an effect that listed it as a dependency would rerun each
  // time.
  const scope = {contestId, contestRenderType: ContestRenderTypes.wheels};
  const picks = useReduxSelector(selectPickEmSelections(scope));
  const groups = usePickedGroups(scope);
  // Can be shorter than `picks`, because picks without a loaded question are dropped: 3 picks with
  // 2 loaded questions give 2 cards. The submission receives both this list and the raw picks.
  const entrySelections = createEntrySelections(contestId, picks, groups);
  const {satisfiedLegsRequirement, validEntry, answeredQuestions} = usePickEmSelectionQualifiers(scope);
  // The price request, heading, panel and submission share this one result, so they work with the
  // same fee. Pass it down instead of calling the hook again in a child.
  const feeChoice = useWheelFee(scope);
  const prices = useWheelPrices({scope, feeChoice, hasEnoughPicks: satisfiedLegsRequirement});
  useFetchReviewData({isEntryValid: validEntry});
  useShowDroppedPicks(scope);

  const {openWheel, hasOpenedWheel} = useOpenWheel(componentId);
  // Used by the submission, the automatic close below and the buttons for adding a pick, so adding
  // a pick means leaving this screen.
  const close = useCloseModal(componentId, {isEmpty: false});
  const {layout} = useReduxSelector(selectWheelsContestData(scope));
  // Read from the store rather than from the selector component, so the reward still goes with the
  // entry when `hidesReward` removes that component. Without a reward, `rewardId` is undefined.
  const reward = useReduxSelector(selectPickEmReward({...scope, prizeType: 'wheels'}));
  const {showInsufficientFundsPopUp} = useCheckSufficientFunds({componentId});
  // `isSubmitting` drives much of the screen: it locks the fee controls, hides the remove buttons,
  // disables the pay button and holds back both the price failure and the automatic close.
  const {verifyAndSubmitEntry, isLoading: isSubmitting} = useWheelEntry({
    contestId,
    rawSelections: picks,
    entrySelections,
    entryFee: feeChoice.fee,
    prizesPerGroup: prices.prizesPerGroup,
    rewardId: reward?._id,
    layout,
    close,
    onSpin: openWheel,
    onInsufficientFunds: () => showInsufficientFundsPopUp({entryFee: feeChoice.fee}),
    // The text is looked up by error code, so a code that arrives here needs its own `content`
    // entry under `errorMessaging`.
    onPicksUnavailable: ({errorCode}) =>
      showNagAlert({
        type: NagAlertTypes.INFO,
        i18nKey: `errorMessaging.${errorCode}.content`,
        autoDismiss: true,
        disableModalDismiss: true,
      }),
  });
  const submit = usePayButtonHandler(verifyAndSubmitEntry);

  const isInView = useIsScreenInView();
  // Close the screen when no picks are left. If a payment is in progress, wait for its result.
  const isReviewOver = !answeredQuestions.length && !hasOpenedWheel && !isSubmitting;
  // If the picks run out while another screen is in front, nothing happens until `isInView`
  // changes; then the effect runs again and closes the screen. Once the wheel has been opened, an
  // empty pick list no longer triggers this.
  useEffect(() => {
    if (isReviewOver && isInView) void close();
  }, [isReviewOver, isInView, close]);

  // `touchProps` are spread first on the root view, so the responder and layout props written
  // after them win if names clash.
  const {hintProps, touchProps} = useHint();
  const keyboardHeight = useKeyboardHeight();
  // Updated by the root view's `onLayout`: true below 365 scaled units of height. It starts as
  // false, so the reward isn't hidden before the first layout.
  const [isPageShort, setIsPageShort] = useState(false);
  // On short screens, there isn't enough room above the keyboard for both the reward and the pay button.
  const hidesReward = isPageShort && keyboardHeight > 0;

  // Any other status puts the heading and panel in their loading state. That includes a failure
  // during a payment, when the failure view is held back.
  const arePricesReady = prices.status === 'ready';
  const arePricesUnavailable = prices.status === 'failed' || prices.status === 'noFeeAllowed';
  // Don't ask the player to reload the prices during a payment.
  const showsPricesFailure = arePricesUnavailable && !isSubmitting;
  // All four conditions must hold. The button's idle text depends on `isAllowed` alone, so with an
  // allowed fee but outdated limits or prices that aren't ready, it keeps the submit text while
  // disabled.
  const canSubmit = validEntry && feeChoice.isAllowed && feeChoice.areLimitsCurrent && arePricesReady;
  const idleButtonKey = feeChoice.isAllowed ? 'submitEntryButton' : 'chooseAmountButton';
  return (
    <View
      {...touchProps}
      // Closes the keyboard when the player taps outside the controls.
      onStartShouldSetResponder={() => keyboardHeight > 0}
      onResponderRelease={Keyboard.dismiss}
      onLayout={({nativeEvent}) => setIsPageShort(nativeEvent.layout.height < scaledWidth(365))}
      style={styles.page}
    >
      <ModalHeader
        componentId={componentId}
        showLogo
        overrideLogo={<GameLogo />}
        barStyle={contrastingBarStyle}
      />
      <ReviewedPicks
        scope={scope}
        entrySelections={entrySelections}
        hasEnoughPicks={satisfiedLegsRequirement}
        isSubmitting={isSubmitting}
        onAddPick={() => void close()}
      />
      {satisfiedLegsRequirement && (
        <View style={styles.panel}>
          {showsPricesFailure ? (
            <ScrollView style={styles.scroll} contentContainerStyle={styles.failure}>
              <PricesFailure
                hasNoAllowedFee={prices.status === 'noFeeAllowed'}
                isLoading={prices.isRefetching}
                retry={prices.refetchPrices}
              />
            </ScrollView>
          ) : (
            <FieldsLockedContext value={isSubmitting}>
              <FeeHeader feeChoice={feeChoice} isLoading={!arePricesReady} {...hintProps} />
              <ScrollView style={styles.scroll} contentContainerStyle={styles.panelContent}>
                <FeePanel scope={scope} feeChoice={feeChoice} isLoading={!arePricesReady} />
                {validEntry && !hidesReward && (
                  <PromoSelector {...scope} prizeType="wheels" containerStyle={styles.reward} />
                )}
                <PayButton
                  // Remount the button when the prices change. A new button ignores taps briefly so that players see
                  // the new prices first.
                  key={JSON.stringify(prices.prizeData)}
                  text={{i18nKey: `${texts}.${isSubmitting ? 'processing' : idleButtonKey}`}}
                  disabled={!canSubmit || isSubmitting}
                  onPress={submit}
                  style={styles.submit}
                />
              </ScrollView>
            </FieldsLockedContext>
          )}
        </View>
      )}
    </View>
  );
}
