import {useEffect, useEffectEvent} from 'react';
import {View} from 'react-native';

import {contrastingBarStyle, FieldsLockedContext, ModalHeader, ScrollView} from '@/components';
import {useXpoint} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {PayButton} from '@/screens/shared/PayButton';
import {useHint} from '@/screens/shared/review/useHint';
import {useShowDroppedPicks} from '@/screens/shared/review/useShowDroppedPicks';
import {useCloseModal} from '@/screens/shared/useCloseModal';
import type {SquadThreshold} from '@/services/records';
import {selectSquadSelections, useReduxSelector} from '@/store';

import {SquadPlayerTile} from '../picks/SquadPlayerTile';
import {useSquadSelectionQualifiers} from '../picks/useSquadSelectionQualifiers';
import {SquadThresholdTable} from '../thresholds/SquadThresholdTable';
import {ThresholdLoadingError} from '../thresholds/ThresholdLoadingError';
import {FeeChoice, FeeHeader, CustomFeeInput} from './FeePanel';
import {styles} from './review.styles';
import {useSquadFee} from './useSquadFee';
import {useSquadPayment} from './useSquadPayment';

type Props = ScreenProps & {
  contestId: string;
  /** The thresholds shown on the contest screen. If they change, the player must accept the new ones before paying. */
  thresholds: SquadThreshold[];
};

/** Shows the squad and its payouts, and lets the player select the entry fee and submit the entry. */
export function SquadReviewEntry({componentId, contestId, thresholds}: Props) {
  const picks = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {isValidEntry, satisfiedLegsRequirement} = useSquadSelectionQualifiers({contestId});
  const closeReview = useCloseModal(componentId, {isEmpty: !satisfiedLegsRequirement});
  const feeChoice = useSquadFee({contestId});
  const payment = useSquadPayment({
    componentId,
    contestId,
    initialThresholds: thresholds,
    entryFee: feeChoice.fee,
    isTyping: feeChoice.isTyping,
    closeReview,
  });
  const {hintProps, touchProps} = useHint();
  useShowDroppedPicks({contestId, contestRenderType: 'squad'});

  const {xpointCheck} = useXpoint();
  const refreshLocation = useEffectEvent(() => {
    if (isValidEntry) void xpointCheck({silent: true});
  });
  useEffect(() => refreshLocation(), []);

  return (
    <FieldsLockedContext value={payment.isProcessing}>
      <View {...touchProps} style={styles.page}>
        <ModalHeader
          componentId={componentId}
          title={{i18nKey: 'squad.reviewEntry.title'}}
          barStyle={contrastingBarStyle}
        />
        <ScrollView style={styles.squad} contentContainerStyle={styles.players}>
          {Object.values(picks).map(({_id, playerImage, summaryTitle}) => (
            <SquadPlayerTile
              key={_id}
              contestId={contestId}
              questionId={_id}
              playerImage={playerImage}
              bottomText={summaryTitle}
            />
          ))}
        </ScrollView>
        <View style={styles.panel}>
          {!feeChoice.hasNoAllowedFee && <FeeHeader feeChoice={feeChoice} {...hintProps} />}
          <ScrollView style={styles.scroll} contentContainerStyle={styles.panelContent}>
            {feeChoice.isTyping ? (
              <CustomFeeInput feeChoice={feeChoice} />
            ) : (
              <>
                <FeeChoice feeChoice={feeChoice} />
                <SquadThresholdTable
                  contestId={contestId}
                  thresholds={payment.thresholds}
                  highlightColumn="payouts"
                  entryFee={feeChoice.fee ?? 'notChosen'}
                  disableDirection
                />
                <SubmitSection payment={payment} isReady={isValidEntry && feeChoice.isAllowed} />
              </>
            )}
          </ScrollView>
        </View>
      </View>
    </FieldsLockedContext>
  );
}

type SubmitProps = {
  payment: ReturnType<typeof useSquadPayment>;
  /** Whether the squad is complete and its entry fee is allowed. */
  isReady: boolean;
};

/** The pay button, or a retry button if the thresholds couldn't be loaded. */
function SubmitSection({payment, isReady}: SubmitProps) {
  const {isProcessing, thresholdsError} = payment;
  if (thresholdsError && !isProcessing) {
    return (
      <ThresholdLoadingError isLoading={payment.areThresholdsLoading} tryAgain={payment.refetchThresholds} />
    );
  }
  const getTextKey = () => {
    if (isProcessing) return 'processing';
    return isReady ? 'submitButton' : 'disabledButton';
  };
  return (
    <PayButton
      text={{i18nKey: `squad.reviewEntry.${getTextKey()}`}}
      disabled={!isReady || !payment.canSubmit}
      onPress={payment.submit}
      style={styles.submit}
    />
  );
}
