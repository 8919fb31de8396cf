import {useEffect, useRef, useState} from 'react';
import {Keyboard, View} from 'react-native';

import {
  contrastingBarStyle,
  FieldsLockedContext,
  ModalHeader,
  PressableOpacity,
  PrimaryButton,
  ScrollView,
  Text,
} from '@/components';
import {NagAlertTypes} from '@/constants/presentation';
import {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {showNagAlert, useIsScreenInView, useNavigation} from '@/navigation';
import {
  useCheckSufficientFunds,
  useGetMultiLineMultipliers,
  usePickedGroups,
  usePickEmSelectionQualifiers,
} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {PayButton} from '@/screens/shared/PayButton';
import {PricesFailure} from '@/screens/shared/review/PricesFailure';
import {removePick} from '@/screens/shared/review/removePick';
import {useHasJustChanged} from '@/platform/touchable/useHasJustChanged';
import {useHint} from '@/screens/shared/review/useHint';
import {usePayButtonHandler} from '@/screens/shared/review/usePayButtonHandler';
import {useFetchReviewData} from '@/screens/shared/review/useFetchReviewData';
import {useShowDroppedPicks} from '@/screens/shared/review/useShowDroppedPicks';
import {PromoSelector} from '@/screens/shared/rewards/PromoSelector';
import {useCloseModal} from '@/screens/shared/useCloseModal';
import {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
import {
  selectPickEmReward,
  selectPickEmSelections,
  selectQuoteState,
  selectWheelsContestData,
  useReduxSelector,
} from '@/store';
import {scaledWidth} from '@/theme';
import {useIsSlow} from '@/utils';

import {useWheelEntry, type Spin} from '../entrySubmission/useWheelEntry';
import {GameLogo} from '../guides/WhirloLogo';
import {EntrySelection, EntrySelectionPlaceholder} from '../picks/EntrySelection';
import {createEntrySelections} from '../picks/entrySelections';
import {FeeHeader, FeePanel} from './FeePanel';
import {styles} from './review.styles';
import {useWheelFee} from './useWheelFee';

const texts = 'wheels.reviewEntry';

type Props = ScreenProps & {
  contestId: string;
  contestRenderType?: string;
};

/** The last look at the picks, and the press that pays for a spin of the wheel. */
export function WheelsReviewEntry({componentId, contestId}: Props) {
  const scope = {contestId, contestRenderType: ContestRenderTypes.wheels};
  const {push} = useNavigation(componentId);
  const isInView = useIsScreenInView();
  const keyboardHeight = useKeyboardHeight();
  const [isLow, setIsLow] = useState(false);
  // Low phones have no room beside it for both the promotion and the button.
  const isCramped = isLow && keyboardHeight > 0;
  const {showInsufficientFundsPopUp} = useCheckSufficientFunds({componentId});

  const picks = useReduxSelector(selectPickEmSelections(scope));
  const groups = usePickedGroups(scope);
  const {layout} = useReduxSelector(selectWheelsContestData(scope));
  const reward = useReduxSelector(selectPickEmReward({...scope, prizeType: 'wheels'}));
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const {multipliers, rawMultipliers, isLoading, refetchPrices} = useGetMultiLineMultipliers({
    ...scope,
    isSecondary: true,
  });
  const {satisfiedLegsRequirement, validEntry, answeredQuestions} = usePickEmSelectionQualifiers(scope);
  const fee = useWheelFee(scope);
  useFetchReviewData({isEntryValid: validEntry});
  useShowDroppedPicks(scope);

  const hasPrices = Boolean(rawMultipliers && multipliers?.wheels);
  const isNothingAllowed = fee.isNothingAllowed && hasPrices;
  const isPriced = hasPrices && Boolean(fee.maxEntryFee);
  const isLate = useIsSlow(satisfiedLegsRequirement && !isPriced && !isLoading);
  const isUnpriced = quoteState === 'failed' || (!isPriced && (isLate || isNothingAllowed));

  const [hasSpun, setHasSpun] = useState(false);
  /** Until its page has been drawn, which may fail. */
  const unshown = useRef<Spin>(undefined);
  useEffect(() => {
    if (!isInView) return;
    unshown.current?.onRenderFailed();
    unshown.current = undefined;
  }, [isInView]);
  const close = useCloseModal(componentId, {isEmpty: false});
  const entrySelections = createEntrySelections(contestId, picks, groups);
  const isMoving = useHasJustChanged(entrySelections.length);
  const {verifyAndSubmitEntry, isLoading: isBusy} = useWheelEntry({
    contestId,
    rawSelections: picks,
    entrySelections,
    entryFee: fee.fee,
    prizesPerGroup: rawMultipliers,
    rewardId: reward?._id,
    layout,
    close,
    onSpin: (spin: Spin) => {
      setHasSpun(true);
      unshown.current = spin;
      const onShown = () => void (unshown.current = undefined);
      void push({name: NAVIGATION_SCREENS.WHEELS.WHEEL_SPIN_PAGE, inputs: {...spin, onShown}});
    },
    onInsufficientFunds: () => showInsufficientFundsPopUp({entryFee: fee.fee}),
    onPicksUnavailable: ({errorCode}) =>
      showNagAlert({
        type: NagAlertTypes.INFO,
        i18nKey: `errorMessaging.${errorCode}.content`,
        autoDismiss: true,
        disableModalDismiss: true,
      }),
  });
  const submit = usePayButtonHandler(verifyAndSubmitEntry);

  // Picks that lock while they are paid for are in the entry all the same.
  const isOver = !answeredQuestions.length && !hasSpun && !isBusy;
  useEffect(() => {
    if (isOver && isInView) void close();
  }, [isOver, isInView, close]);

  const {hintProps, touchProps} = useHint();
  // Who pays already would be told to try again.
  const hasFailed = isUnpriced && !isBusy;
  const label = (isBusy && 'processing') || (fee.isAllowed ? 'submitEntryButton' : 'chooseAmountButton');
  return (
    <View
      {...touchProps}
      // Never in a browser, where this would take the focus from the field that is pressed.
      onStartShouldSetResponder={() => keyboardHeight > 0}
      onResponderRelease={Keyboard.dismiss}
      onLayout={({nativeEvent}) => setIsLow(nativeEvent.layout.height < scaledWidth(365))}
      style={styles.page}
    >
      <ModalHeader
        componentId={componentId}
        showLogo
        overrideLogo={<GameLogo />}
        barStyle={contrastingBarStyle}
      />
      <ScrollView
        style={styles.picks}
        contentContainerStyle={[styles.picksContent, isMoving && styles.locked]}
      >
        {entrySelections.map(({questionId, ...pick}) => (
          <EntrySelection
            key={questionId}
            playerTitle={pick.playerTitle}
            playerImage={pick.playerImage}
            questionTitle={pick.questionTitle}
            isPromo={pick.isPromo}
            cancelButton={isBusy ? undefined : () => removePick(scope, questionId)}
          />
        ))}
        {!satisfiedLegsRequirement && (
          <>
            <PressableOpacity onPress={() => void close()}>
              <EntrySelectionPlaceholder />
            </PressableOpacity>
            <Text style={styles.morePicks}>{t(`${texts}.makeMorePicks`)}</Text>
            <PrimaryButton
              text={{i18nKey: `${texts}.addAPickButton`}}
              onPress={() => void close()}
              style={styles.addPick}
            />
          </>
        )}
      </ScrollView>
      {satisfiedLegsRequirement && (
        <View style={styles.panel}>
          {hasFailed ? (
            <ScrollView style={styles.scroll} contentContainerStyle={styles.failure}>
              <PricesFailure
                isNothingAllowed={isNothingAllowed}
                isLoading={isLoading}
                retry={refetchPrices}
              />
            </ScrollView>
          ) : (
            <FieldsLockedContext value={isBusy}>
              <FeeHeader fee={fee} isLoading={!isPriced} {...hintProps} />
              <ScrollView style={styles.scroll} contentContainerStyle={styles.panelContent}>
                <FeePanel scope={scope} fee={fee} isLoading={!isPriced} />
                {validEntry && !isCramped && (
                  <PromoSelector {...scope} prizeType="wheels" containerStyle={styles.reward} />
                )}
                <PayButton
                  // Nobody pays for prices that have come beneath their finger.
                  key={JSON.stringify(multipliers?.wheels)}
                  text={{i18nKey: `${texts}.${label}`}}
                  disabled={!validEntry || !fee.isAllowed || !isPriced || !fee.areLimitsCurrent || isBusy}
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
