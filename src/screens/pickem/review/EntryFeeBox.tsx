import {View} from 'react-native';

import {EntryFeeInput, PillButton, PressableOpacity, prizeConfigs, Text} from '@/components';
import {t} from '@/i18n';
import {useSendGAEntryFeeEvents} from '@/operations';
import {useFeeAnnouncement} from '@/screens/shared/review/useFeeAnnouncement';
import {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
import {useConfigService} from '@/services';
import {
  selectMultiLinePrizeProperties,
  selectPickEmPrizeData,
  selectQuoteState,
  useReduxSelector,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {multiplyPayout} from '@/utils';

import {getPresetFees} from './payouts';
import {styles} from './review.styles';
import type {useEntryFee} from './useEntryFee';

const texts = 'pickSelection.multiLineReviewEntry';

type FeeErrors = Pick<ReturnType<typeof useEntryFee>, 'exceededMax' | 'belowMin'>;

function getFeeLabelKey({exceededMax, belowMin}: FeeErrors) {
  if (exceededMax) return 'entryFeeExceeded';
  if (belowMin) return 'entryFeeBelowMin';
  return 'entryFee';
}

type Props = {
  scope: ContestScope;
  entryFee: ReturnType<typeof useEntryFee>;
  areLegsValid: boolean;
};

/** Lets the player type the entry fee or choose a preset, and shows the maximum payout. */
export function EntryFeeBox({scope, entryFee, areLegsValid}: Props) {
  const configService = useConfigService();
  const {sendEntryFeePillEvent, sendEntryFeeKeyboardInputEvent} = useSendGAEntryFeeEvents();
  const isKeyboardOpen = useKeyboardHeight() > 0;
  const {prizeType} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const prize = useReduxSelector(selectPickEmPrizeData(scope))?.[prizeType];
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const {fee, minEntryFee, maxEntryFee, exceededMax, belowMin, chooseFee, focus, inputProps} = entryFee;

  const isFeeInvalid = exceededMax || belowMin;
  const feeLabel = t(`${texts}.${getFeeLabelKey(entryFee)}`, {minEntryFee, maxEntryFee});
  const payoutPreview =
    fee && areLegsValid && prize && quoteState !== 'outdated'
      ? {
          label: t(`${texts}.payout.${prizeConfigs[prizeType].isCoverage ? 'flex' : 'default'}`),
          payout: t(`${texts}.buttons.potentialPayout`, {
            potentialPayout: multiplyPayout(prize.maxMultiple, fee).toNumber(),
          }),
        }
      : undefined;
  useFeeAnnouncement(entryFee, isFeeInvalid && feeLabel, payoutPreview?.label, payoutPreview?.payout);

  const configuredFees = configService.getValue('defaults.multiLine.defaultEntryFees', [1000, 2000, 5000]);
  // Until the fee limits are loaded, invisible buttons reserve the space, so that the layout doesn't shift when the
  // buttons appear.
  const areLimitsPending =
    !maxEntryFee && (quoteState === 'coming' || (Boolean(prize) && !entryFee.areLimitsCurrent));
  const maxPresetFee = areLimitsPending ? Infinity : maxEntryFee;
  const presetFees = isKeyboardOpen ? [] : getPresetFees(configuredFees, minEntryFee, maxPresetFee);

  const focusFeeInput = () => {
    focus();
    sendEntryFeeKeyboardInputEvent();
  };

  return (
    <>
      <PressableOpacity
        accessible={false}
        activeOpacity={1}
        onPress={focusFeeInput}
        style={[styles.feeBox, !fee && styles.emptyFee]}
      >
        <View style={styles.fee}>
          <Text
            role={isFeeInvalid ? 'alert' : undefined}
            style={[styles.feeLabel, isFeeInvalid && styles.invalidFee]}
          >
            {feeLabel}
          </Text>
          <EntryFeeInput
            {...inputProps}
            accessibilityLabel={t(`${texts}.entryFee`)}
            onPressIn={sendEntryFeeKeyboardInputEvent}
            style={styles.feeInput}
            textStyle={styles.feeText}
            prependStyle={!fee && styles.hiddenDollarSign}
          />
        </View>
        {payoutPreview && (
          <View role="status" style={styles.payoutPreview}>
            <Text style={styles.feeLabel}>{payoutPreview.label}</Text>
            <Text style={styles.potentialPayout} numberOfLines={1} adjustsFontSizeToFit>
              {payoutPreview.payout}
            </Text>
          </View>
        )}
      </PressableOpacity>
      {presetFees.length > 0 && (
        <View aria-hidden={areLimitsPending} style={[styles.pills, areLimitsPending && styles.pendingPills]}>
          {presetFees.map(presetFee => (
            <PillButton
              key={presetFee}
              title={t(`${texts}.buttons.pill`, {value: presetFee})}
              prizeType={prizeType}
              isSelected={Boolean(fee?.eq(presetFee))}
              onPress={() => {
                chooseFee(presetFee);
                sendEntryFeePillEvent({amount: presetFee});
              }}
              style={styles.pill}
            />
          ))}
        </View>
      )}
    </>
  );
}
