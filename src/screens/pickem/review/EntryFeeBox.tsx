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

type Props = {
  scope: ContestScope;
  entryFee: ReturnType<typeof useEntryFee>;
  areLegsValid: boolean;
};

/** Takes the fee, typed or by one tap, and shows what it could become. */
export function EntryFeeBox({scope, entryFee, areLegsValid}: Props) {
  const configService = useConfigService();
  const {sendEntryFeePillEvent, sendEntryFeeKeyboardInputEvent} = useSendGAEntryFeeEvents();
  const isTyping = useKeyboardHeight() > 0;
  const {prizeType} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const prize = useReduxSelector(selectPickEmPrizeData(scope))?.[prizeType];
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const {fee, minEntryFee, maxEntryFee, exceededMax, belowMin, chooseFee, focus, inputProps} = entryFee;

  const label = (exceededMax && 'entryFeeExceeded') || (belowMin && 'entryFeeBelowMin') || 'entryFee';
  const isWrong = label !== 'entryFee';
  const heading = t(`${texts}.${label}`, {minEntryFee, maxEntryFee});
  const potential =
    fee && areLegsValid && prize && quoteState !== 'outdated'
      ? {
          label: t(`${texts}.payout.${prizeConfigs[prizeType].isCoverage ? 'flex' : 'default'}`),
          payout: t(`${texts}.buttons.potentialPayout`, {
            potentialPayout: multiplyPayout(prize.maxMultiple, fee).toNumber(),
          }),
        }
      : undefined;
  useFeeAnnouncement(entryFee, isWrong && heading, potential?.label, potential?.payout);

  const configured = configService.getValue('defaults.multiLine.defaultEntryFees', [1000, 2000, 5000]);
  // They keep their place: what stands above must not move away from under a finger.
  const areUnknown =
    !maxEntryFee && (quoteState === 'coming' || (Boolean(prize) && !entryFee.areLimitsCurrent));
  const pills = isTyping ? [] : getPresetFees(configured, minEntryFee, areUnknown ? Infinity : maxEntryFee);

  const type = () => {
    focus();
    sendEntryFeeKeyboardInputEvent();
  };

  return (
    <>
      <PressableOpacity
        accessible={false}
        activeOpacity={1}
        onPress={type}
        style={[styles.feeBox, !fee && styles.emptyFee]}
      >
        <View style={styles.fee}>
          <Text role={isWrong ? 'alert' : undefined} style={[styles.feeLabel, isWrong && styles.wrongFee]}>
            {heading}
          </Text>
          <EntryFeeInput
            {...inputProps}
            accessibilityLabel={t(`${texts}.entryFee`)}
            onPressIn={sendEntryFeeKeyboardInputEvent}
            style={styles.feeInput}
            textStyle={styles.feeText}
            prependStyle={!fee && styles.hidden}
          />
        </View>
        {potential && (
          <View role="status" style={styles.potential}>
            <Text style={styles.feeLabel}>{potential.label}</Text>
            <Text style={styles.potentialPayout} numberOfLines={1} adjustsFontSizeToFit>
              {potential.payout}
            </Text>
          </View>
        )}
      </PressableOpacity>
      {pills.length > 0 && (
        <View aria-hidden={areUnknown} style={[styles.pills, areUnknown && styles.awaitedPills]}>
          {pills.map(value => (
            <PillButton
              key={value}
              title={t(`${texts}.buttons.pill`, {value})}
              prizeType={prizeType}
              isSelected={Boolean(fee?.eq(value))}
              onPress={() => {
                chooseFee(value);
                sendEntryFeePillEvent({amount: value});
              }}
              style={styles.pill}
            />
          ))}
        </View>
      )}
    </>
  );
}
