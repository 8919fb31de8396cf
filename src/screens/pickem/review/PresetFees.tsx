/*
 * Draws a row of shortcut buttons for the entry fee. The configured amounts are narrowed by the
 * fee limits, and a press writes the amount through the `entryFee` object owned by the parent,
 * which also determines the button marked as selected. Without limits, the row is laid out in a
 * pending style and hidden from accessibility.
 */
import {View} from 'react-native';

import {PillButton} from '@/components';
import {t} from '@/i18n';
import {useSendGAEntryFeeEvents} from '@/operations';
import {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
import {useConfigService} from '@/services';
import {
  selectMultiLinePrizeProperties,
  selectPickEmPrizeData,
  selectQuoteState,
  useReduxSelector,
} from '@/store';
import type {ContestScope} from '@/store/contests';

import {getPresetFees} from './payouts';
import {styles} from './review.styles';
import type {useEntryFee} from './useEntryFee';

type Props = {scope: ContestScope; entryFee: ReturnType<typeof useEntryFee>};

/** Buttons that set the entry fee to a configured amount. Hidden while the keyboard is open. */
export function PresetFees({scope, entryFee}: Props) {
  const configService = useConfigService();
  const {sendEntryFeePillEvent} = useSendGAEntryFeeEvents();
  const isKeyboardOpen = useKeyboardHeight() > 0;
  const {prizeType} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const prize = useReduxSelector(selectPickEmPrizeData(scope))?.[prizeType];
  const quoteState = useReduxSelector(selectQuoteState(scope));
  // `fee` can be missing, in which case no button is selected. It is compared through its own `eq`
  // method, not with `===`, because it is an object and the presets are plain numbers.
  const {fee, minEntryFee, maxEntryFee, areLimitsCurrent, chooseFee} = entryFee;

  // Render invisible buttons until the fee limits have loaded, to prevent a layout shift.
  const areLimitsOutdated = Boolean(prize) && !areLimitsCurrent;
  // A known maximum ends the pending state even if it is outdated, so buttons already on screen
  // don't vanish while prices refresh.
  const areLimitsPending = !maxEntryFee && (quoteState === 'coming' || areLimitsOutdated);
  // No configured amount exceeds `Infinity`, so a maximum that hasn't loaded can't rule out any of
  // them.
  const maxPresetFee = areLimitsPending ? Infinity : maxEntryFee;
  const configuredFees = configService.getValue('defaults.multiLine.defaultEntryFees', [1000, 2000, 5000]);
  const presetFees = getPresetFees(configuredFees, minEntryFee, maxPresetFee);
  // Must stay below all the hooks, which have to run in the same order on every render.
  if (isKeyboardOpen || !presetFees.length) return null;

  return (
    <View aria-hidden={areLimitsPending} style={[styles.pills, areLimitsPending && styles.pendingPills]}>
      {presetFees.map(presetFee => (
        <PillButton
          key={presetFee}
          title={t('pickSelection.multiLineReviewEntry.buttons.pill', {value: presetFee})}
          prizeType={prizeType}
          isSelected={Boolean(fee?.eq(presetFee))}
          onPress={() => {
            // The fee is set before the analytics event is sent, and both receive the same amount.
            chooseFee(presetFee);
            sendEntryFeePillEvent({amount: presetFee});
          }}
          style={styles.pill}
        />
      ))}
    </View>
  );
}
