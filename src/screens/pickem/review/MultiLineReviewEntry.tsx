/*
 * Review step for a multi-line entry, built around one store scope made of the contest id and
 * render type. Store selectors and hooks supply the picks, chosen prize type, prices and fee,
 * which are reduced to a price status and a few booleans that decide what is drawn and which
 * buttons work. Choosing a prize type or clearing the picks dispatches to the store, and the
 * result comes back through the selectors. One entry fee object serves both the fee box and the
 * payment hook, so the amount shown and the amount submitted share a source. During a submission,
 * a context locks the picks and the panel's fields.
 */
import {View} from 'react-native';

import {
  contrastingBarStyle,
  FieldsLockedContext,
  LoadingSpinner,
  ModalHeader,
  PressableOpacity,
  PrimaryButton,
  prizeConfigs,
  ScrollView,
  Text,
} from '@/components';
import {ErrorCodesEnum} from '@/constants/errorCodes';
import {ContestRenderTypes, type PickEmPrizeTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {haptics} from '@/platform/haptics';
import type {ScreenProps} from '@/platform/navigation/types';
import {PayButton} from '@/screens/shared/PayButton';
import {PricesFailure} from '@/screens/shared/review/PricesFailure';
import {useFetchReviewData} from '@/screens/shared/review/useFetchReviewData';
import {useShowDroppedPicks} from '@/screens/shared/review/useShowDroppedPicks';
import {PromoSelector} from '@/screens/shared/rewards/PromoSelector';
import {useCloseModal} from '@/screens/shared/useCloseModal';
import type {OpenEnum} from '@/services/records';
import {
  selectLoadedBalances,
  selectMultiLinePrizeProperties,
  selectPickEmReward,
  selectPickEmSelections,
  selectPricesError,
  selectQuoteState,
  useAppDispatch,
  useReduxSelector,
} from '@/store';
import {clearPicks, editPrizeType} from '@/store/pickEm';
import {UNKNOWN_AMOUNT} from '@/utils';

import {usePickEmSelectionQualifiers} from '../picks/usePickEmSelectionQualifiers';
import {useGetMultiLineMultipliers} from '../prices/useGetMultiLineMultipliers';
import {EntryFeeBox} from './EntryFeeBox';
import {offeredPrizeTypes, getPayoutRows, getNoPayoutReason} from './payouts';
import {PrizeTypeBox} from './PrizeTypeBox';
import {styles} from './review.styles';
import {ReviewedPicks} from './ReviewedPicks';
import {useEntryFee} from './useEntryFee';
import {useMultiLinePayment} from './useMultiLinePayment';

/**
 * Prefix for translation keys, some of which are completed at run time from a condition. Searching
 * for a full key such as the one ending in `errors.coverageLegs` finds nothing here, so check this
 * file before renaming or removing translations.
 */
const texts = 'pickSelection.multiLineReviewEntry';
/** Errors explained in a banner or next to the prize types. For all others, the screen shows a retry button. */
const explainedErrors: unknown[] = [
  ErrorCodesEnum.INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION,
  ErrorCodesEnum.INVALID_PICK_SELECTIONS_SEASON_LONG,
];

/**
 * - `failed`: the prices failed to load, and the player can retry.
 * - `loading`: the prices are loading. Missing payouts aren't explained yet.
 * - `ready`: the screen shows the payouts or explains why there are none.
 */
type PriceStatus = 'failed' | 'loading' | 'ready';

type Props = ScreenProps & {
  contestId: string;
  /**
   * Optional: the component falls back to `ContestRenderTypes.multiLine` when it is left out.
   */
  contestRenderType?: OpenEnum<ContestRenderTypes>;
};

/** Shows the picks and their payouts, and lets the player choose the entry fee and submit the entry. */
export function MultiLineReviewEntry({
  componentId,
  contestId,
  contestRenderType = ContestRenderTypes.multiLine,
}: Props) {
  // The selectors and the dispatched actions must use the same pair; otherwise an edit made here
  // would land in a different part of the store from the one being displayed.
  const scope = {contestId, contestRenderType};
  const dispatch = useAppDispatch();

  const picks = useReduxSelector(selectPickEmSelections(scope));
  // `prizeType` is the player's current choice, updated by `choosePrizeType` below. `minLegs` and
  // `maxLegs` decide whether the entry is valid, while `minLegsPerPrizeType` only feeds the
  // explanation shown for each prize type.
  const {prizeType, minLegs, maxLegs, minLegsPerPrizeType} = useReduxSelector(
    selectMultiLinePrizeProperties(scope),
  );
  // Looked up for the chosen prize type, so it can change when the player picks another type. The
  // same reward is then passed to all the prize type boxes, not just the chosen one.
  const reward = useReduxSelector(selectPickEmReward({...scope, prizeType}));
  // The fallback applies only while the balance is null or undefined. A real balance of 0 is still
  // shown as 0.
  const balance = useReduxSelector(selectLoadedBalances)?.currentBalance ?? UNKNOWN_AMOUNT;
  // `multipliers` is indexed by prize type and can be missing altogether, hence the optional
  // chaining wherever it is read.
  const {multipliers, isLoading, refetchPrices} = useGetMultiLineMultipliers({
    ...scope,
    isSecondary: true,
  });
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const errorCode = useReduxSelector(selectPricesError(scope));
  const {satisfiedTeamsRequirement} = usePickEmSelectionQualifiers(scope);
  const entryFee = useEntryFee(scope);

  // Picks are stored as an object with one key per question, and a missing object counts as zero
  // picks.
  const pickCount = Object.keys(picks ?? {}).length;
  // Both bounds are inclusive: with a minimum of 2 and a maximum of 6, counts 2 and 6 pass while 1
  // and 7 don't.
  const areLegsValid = minLegs <= pickCount && pickCount <= maxLegs;
  // The check for at least one pick isn't redundant: if `minLegs` were 0, an empty entry would
  // pass the leg check.
  const isEntryValid = pickCount > 0 && areLegsValid && satisfiedTeamsRequirement;
  // Looks at the chosen type only. Another type may have payouts while this is false.
  const hasPayout = Boolean(multipliers?.[prizeType]);
  // `isCoverage` selects the wording of the invalid entry message: the coverage text needs both a
  // wrong leg count and a coverage prize type.
  const {isCoverage, button} = prizeConfigs[prizeType];

  // Shared by the payment hook and the button for adding picks, so both leave the screen the same
  // way. It is told whether any picks remain.
  const close = useCloseModal(componentId, {isEmpty: !pickCount});
  useFetchReviewData({isEntryValid});
  useShowDroppedPicks(scope);

  // `isSubmitting` feeds back into the whole screen: it locks the fields, disables clearing and
  // paying, and keeps the retry view from replacing the panel mid-payment.
  const {submit, isSubmitting} = useMultiLinePayment({componentId, scope, entryFee: entryFee.fee, close});

  // Failure is tested before loading. If a retry is running while the quote state is still
  // `failed`, the status stays `failed` and the retry view remains, showing its own loading state.
  const getPriceStatus = (): PriceStatus => {
    const canRetry = quoteState === 'failed' && !explainedErrors.includes(errorCode);
    // Don't ask the player to retry during a payment.
    if (canRetry && !isSubmitting) return 'failed';
    // A failed quote with an explained error, or one that fails during a payment, also ends up
    // here. With nothing loading it becomes `ready`, so the payout panel stays visible.
    return isLoading || quoteState === 'coming' ? 'loading' : 'ready';
  };
  const priceStatus = getPriceStatus();
  // Both parts are needed: a fee that was allowed under earlier limits may fall outside the new
  // ones.
  const isFeeValid = entryFee.isAllowed && entryFee.areLimitsCurrent;
  const canSubmit = isEntryValid && hasPayout && isFeeValid && !isSubmitting;
  // A missing payout counts against the picks only once prices are `ready`. A valid entry whose
  // prices are still loading therefore doesn't offer the button for adding picks, but an invalid
  // one does at once.
  const needsOtherPicks = !isEntryValid || (!hasPayout && priceStatus === 'ready');

  // Uses the minimum of the type being explained, not of the chosen one, so two boxes can give
  // different reasons for the same picks.
  const explainMissingPayout = (type: PickEmPrizeTypes) =>
    getNoPayoutReason({
      prizeType: type,
      pickCount,
      minLegs: minLegsPerPrizeType[type],
      hasReward: Boolean(reward),
      errorCode,
    });
  const choosePrizeType = (type: PickEmPrizeTypes) => {
    haptics.play('impactMedium');
    dispatch(editPrizeType({...scope, prizeType: type}));
  };

  // A `failed` status swaps the fee box, prize types and bottom buttons for the retry view, but
  // the picks above stay editable. The notice about having no allowed fee needs a payout for the
  // chosen type; without one, the fee box stays.
  return (
    <View style={styles.page}>
      <View>
        <ModalHeader
          componentId={componentId}
          showLogo
          logoSubtitle={{i18nKey: `${texts}.title`}}
          barStyle={contrastingBarStyle}
        />
        <PressableOpacity
          disabled={isSubmitting}
          countsDoubleTapOnce
          onPress={() => dispatch(clearPicks(scope))}
          hitSlop={8}
          style={styles.clearButton}
        >
          <Text style={styles.clearText}>{t(`${texts}.clearPicks`)}</Text>
        </PressableOpacity>
      </View>
      <FieldsLockedContext value={isSubmitting}>
        <ReviewedPicks scope={scope} />
      </FieldsLockedContext>
      <View style={styles.panel}>
        <ScrollView style={styles.scroll} contentContainerStyle={styles.panelContent}>
          {priceStatus === 'failed' ? (
            <PricesFailure isLoading={isLoading} retry={refetchPrices} />
          ) : (
            <>
              {!isEntryValid && (
                <Text style={styles.invalidEntry}>
                  {t(`${texts}.errors.${!areLegsValid && isCoverage ? 'coverageLegs' : 'invalidTeams'}`)}
                </Text>
              )}
              <Text style={styles.balance}>{t(`${texts}.balance`, {balance})}</Text>
              <FieldsLockedContext value={isSubmitting}>
                {hasPayout && entryFee.hasNoAllowedFee ? (
                  <PricesFailure hasNoAllowedFee isLoading={isLoading} retry={refetchPrices} />
                ) : (
                  <EntryFeeBox scope={scope} entryFee={entryFee} areLegsValid={areLegsValid} />
                )}
                <View role="radiogroup" style={styles.boxes}>
                  {offeredPrizeTypes.map(type => (
                    <PrizeTypeBox
                      key={type}
                      prizeType={type}
                      isChosen={type === prizeType}
                      isEntryValid={isEntryValid}
                      payoutRows={getPayoutRows(multipliers?.[type])}
                      arePayoutsOutdated={quoteState === 'outdated'}
                      noPayoutReason={priceStatus === 'loading' ? undefined : explainMissingPayout(type)}
                      reward={reward?.type}
                      onPress={() => choosePrizeType(type)}
                    />
                  ))}
                </View>
                {isEntryValid && (
                  <PromoSelector {...scope} prizeType={prizeType} containerStyle={styles.reward} />
                )}
              </FieldsLockedContext>
            </>
          )}
        </ScrollView>
        {priceStatus !== 'failed' && (
          <View style={styles.buttons}>
            <PayButton
              // Remount the button when the payouts change. A new button ignores taps for a moment, so the player can
              // notice the change.
              key={entryFee.offerKey}
              text={{i18nKey: `${texts}.buttons.${isSubmitting ? 'loading' : 'submit'}`}}
              disabled={!canSubmit}
              onPress={submit}
              style={[styles.submitButton, button]}
            />
            {needsOtherPicks && (
              <PrimaryButton
                text={{i18nKey: `${texts}.buttons.addPicks`}}
                onPress={() => void close()}
                style={[styles.addPicksButton, button]}
              />
            )}
          </View>
        )}
        <LoadingSpinner loading={priceStatus === 'loading'} />
      </View>
    </View>
  );
}
