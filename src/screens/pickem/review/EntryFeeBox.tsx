import {View} from 'react-native';

import {EntryFeeInput, PressableOpacity, Text} from '@/components';
import {t} from '@/i18n';
import {useSendGAEntryFeeEvents} from '@/operations';
import {useFeeAnnouncement} from '@/screens/shared/review/useFeeAnnouncement';
import type {ContestScope} from '@/store/contests';

import {PresetFees} from './PresetFees';
import {styles} from './review.styles';
import type {useEntryFee} from './useEntryFee';
import {usePayoutPreview} from './usePayoutPreview';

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
  const {sendEntryFeeKeyboardInputEvent} = useSendGAEntryFeeEvents();
  const {fee, minEntryFee, maxEntryFee, exceededMax, belowMin, focus, inputProps} = entryFee;

  const isFeeInvalid = exceededMax || belowMin;
  const feeLabel = t(`${texts}.${getFeeLabelKey(entryFee)}`, {minEntryFee, maxEntryFee});
  const payoutPreview = usePayoutPreview({scope, fee, areLegsValid});

  const feeError = isFeeInvalid ? feeLabel : undefined;
  const payoutText = payoutPreview && `${payoutPreview.label} ${payoutPreview.payout}`;
  useFeeAnnouncement(entryFee, feeError, payoutText);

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
      <PresetFees scope={scope} entryFee={entryFee} />
    </>
  );
}
