import {useEffect, useRef} from 'react';
import {View} from 'react-native';

import {contrastingBarStyle, FieldsLockedContext, ModalHeader, ScrollView} from '@/components';
import {useXpoint} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {PayButton} from '@/screens/shared/PayButton';
import {PricesFailure} from '@/screens/shared/review/PricesFailure';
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
  /** As the player has seen them. */
  thresholds: SquadThreshold[];
};

/** The last look at the squad, and the press that pays for it. */
export function SquadReviewEntry({componentId, contestId, thresholds}: Props) {
  const picks = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {isValidEntry, satisfiedLegsRequirement} = useSquadSelectionQualifiers({contestId});
  const close = useCloseModal(componentId, {isEmpty: !satisfiedLegsRequirement});
  const fee = useSquadFee({contestId});
  const isTyping = fee.isTyping && !fee.isNoFeeAllowed;
  const payment = useSquadPayment({componentId, contestId, thresholds, entryFee: fee.fee, isTyping, close});
  const {hintProps, touchProps} = useHint();
  useShowDroppedPicks({contestId, contestRenderType: 'squad'});

  const {xpointCheck} = useXpoint();
  const opening = useRef({xpointCheck, isValidEntry});
  useEffect(() => {
    const {xpointCheck, isValidEntry} = opening.current;
    if (isValidEntry) void xpointCheck({silent: true});
  }, []);

  const isReady = isValidEntry && fee.isAllowed;
  const label = (payment.isBusy && 'processing') || (isReady ? 'submitButton' : 'disabledButton');
  return (
    <FieldsLockedContext value={payment.isBusy}>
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
          {!fee.isNoFeeAllowed && <FeeHeader fee={fee} {...hintProps} />}
          <ScrollView style={styles.scroll} contentContainerStyle={styles.panelContent}>
            {isTyping ? (
              <CustomFeeInput fee={fee} />
            ) : (
              <>
                {fee.isNoFeeAllowed ? (
                  <PricesFailure isNothingAllowed isLoading={fee.isLoading} retry={fee.refetchMaxEntryFee} />
                ) : (
                  <FeeChoice fee={fee} />
                )}
                <SquadThresholdTable
                  contestId={contestId}
                  thresholds={payment.thresholds}
                  highlightColumn="payouts"
                  entryFee={fee.fee ?? null}
                  disableDirection
                />
                {payment.error && !payment.isBusy ? (
                  <ThresholdLoadingError isLoading={payment.isLoading} tryAgain={payment.retry} />
                ) : (
                  <PayButton
                    text={{i18nKey: `squad.reviewEntry.${label}`}}
                    disabled={!isReady || payment.isWaiting}
                    onPress={payment.submit}
                    style={styles.submit}
                  />
                )}
              </>
            )}
          </ScrollView>
        </View>
      </View>
    </FieldsLockedContext>
  );
}
