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
import {ContestRenderTypes} from '@/constants/schema';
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

const texts = 'pickSelection.multiLineReviewEntry';
/** These say themselves what is wrong with the picks. */
const inlineErrors: unknown[] = [
  ErrorCodesEnum.INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION,
  ErrorCodesEnum.INVALID_PICK_SELECTIONS_SEASON_LONG,
];

type Props = ScreenProps & {
  contestId: string;
  contestRenderType?: OpenEnum<ContestRenderTypes>;
};

/** The last look at the picks, and the press that pays for them. */
export function MultiLineReviewEntry({
  componentId,
  contestId,
  contestRenderType = ContestRenderTypes.multiLine,
}: Props) {
  const scope = {contestId, contestRenderType};
  const dispatch = useAppDispatch();

  const picks = useReduxSelector(selectPickEmSelections(scope));
  const {prizeType, minLegs, maxLegs, minLegsPerPrizeType} = useReduxSelector(
    selectMultiLinePrizeProperties(scope),
  );
  const reward = useReduxSelector(selectPickEmReward({...scope, prizeType}));
  const balance = useReduxSelector(selectLoadedBalances)?.currentBalance ?? UNKNOWN_AMOUNT;
  const {multipliers, isLoading, refetchPrices} = useGetMultiLineMultipliers({
    ...scope,
    isSecondary: true,
  });
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const errorCode = useReduxSelector(selectPricesError(scope));
  const {satisfiedTeamsRequirement} = usePickEmSelectionQualifiers(scope);
  const entryFee = useEntryFee(scope);

  const count = Object.keys(picks ?? {}).length;
  const areLegsValid = minLegs <= count && count <= maxLegs;
  const isEntryValid = count > 0 && areLegsValid && satisfiedTeamsRequirement;
  const hasPrize = Boolean(multipliers?.[prizeType]);
  const {isCoverage, button} = prizeConfigs[prizeType];

  const close = useCloseModal(componentId, {isEmpty: !count});
  useFetchReviewData({isEntryValid});
  useShowDroppedPicks(scope);

  const {submit, isBusy} = useMultiLinePayment({componentId, scope, entryFee: entryFee.fee, close});

  // Who pays already would be told to try again.
  const hasFailed = quoteState === 'failed' && !inlineErrors.includes(errorCode) && !isBusy;
  const isPricing = isLoading || quoteState === 'coming';
  const canSubmit = isEntryValid && entryFee.isAllowed && entryFee.areLimitsCurrent && hasPrize;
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
          disabled={isBusy}
          countsDoubleTapOnce
          onPress={() => dispatch(clearPicks(scope))}
          hitSlop={8}
          style={styles.clear}
        >
          <Text style={styles.clearText}>{t(`${texts}.clearPicks`)}</Text>
        </PressableOpacity>
      </View>
      <FieldsLockedContext value={isBusy}>
        <ReviewedPicks scope={scope} />
      </FieldsLockedContext>
      <View style={styles.panel}>
        <ScrollView style={styles.scroll} contentContainerStyle={styles.panelContent}>
          {hasFailed ? (
            <PricesFailure isLoading={isLoading} retry={refetchPrices} />
          ) : (
            <>
              {!isEntryValid && (
                <Text style={styles.invalid}>
                  {t(`${texts}.errors.${!areLegsValid && isCoverage ? 'coverageLegs' : 'invalidTeams'}`)}
                </Text>
              )}
              <Text style={styles.balance}>{t(`${texts}.balance`, {balance})}</Text>
              <FieldsLockedContext value={isBusy}>
                {hasPrize && entryFee.isNothingAllowed ? (
                  <PricesFailure isNothingAllowed isLoading={isLoading} retry={refetchPrices} />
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
                      lines={getPayoutRows(multipliers?.[type])}
                      isOutdated={quoteState === 'outdated'}
                      reason={
                        isPricing
                          ? undefined
                          : getNoPayoutReason({
                              prizeType: type,
                              picks: count,
                              minLegs: minLegsPerPrizeType[type],
                              hasReward: Boolean(reward),
                              errorCode,
                            })
                      }
                      reward={reward?.type}
                      onPress={() => {
                        haptics.play('impactMedium');
                        dispatch(editPrizeType({...scope, prizeType: type}));
                      }}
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
        {!hasFailed && (
          <View style={styles.buttons}>
            <PayButton
              // Nobody pays for prices that have come beneath their finger.
              key={entryFee.offer}
              text={{i18nKey: `${texts}.buttons.${isBusy ? 'loading' : 'submit'}`}}
              disabled={!canSubmit || isBusy}
              onPress={submit}
              style={[styles.submit, button]}
            />
            {(!isEntryValid || (!hasPrize && !isPricing)) && (
              <PrimaryButton
                text={{i18nKey: `${texts}.buttons.addPicks`}}
                onPress={() => void close()}
                style={[styles.addPick, button]}
              />
            )}
          </View>
        )}
        <LoadingSpinner loading={isPricing && !hasFailed} />
      </View>
    </View>
  );
}
