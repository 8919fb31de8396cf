import {PressableOpacity, PrimaryButton, ScrollView, Text} from '@/components';
import {t} from '@/i18n';
import {useHasJustChanged} from '@/platform/touchable/useHasJustChanged';
import {removePick} from '@/screens/shared/review/removePick';
import type {ContestScope} from '@/store/contests';

import {EntrySelection, EntrySelectionPlaceholder} from '../picks/EntrySelection';
import type {EntrySelectionItem} from '../picks/entrySelections';
import {styles} from './review.styles';

const texts = 'wheels.reviewEntry';

type Props = {
  scope: ContestScope;
  entrySelections: EntrySelectionItem[];
  hasEnoughPicks: boolean;
  /** Hides the remove buttons. */
  isSubmitting: boolean;
  onAddPick: () => void;
};

/** Lists the picks with remove buttons. Asks for more picks if there aren't enough. */
export function ReviewedPicks({scope, entrySelections, hasEnoughPicks, isSubmitting, onAddPick}: Props) {
  // After a pick is removed, the next one moves into its place. Ignore taps briefly so that a double tap doesn't
  // remove both.
  const hasJustShifted = useHasJustChanged(entrySelections.length);
  return (
    <ScrollView
      style={styles.picks}
      contentContainerStyle={[styles.picksContent, hasJustShifted && styles.ignoringTaps]}
    >
      {entrySelections.map(({questionId, playerTitle, playerImage, questionTitle, isPromo}) => (
        <EntrySelection
          key={questionId}
          playerTitle={playerTitle}
          playerImage={playerImage}
          questionTitle={questionTitle}
          isPromo={isPromo}
          cancelButton={isSubmitting ? undefined : () => removePick(scope, questionId)}
        />
      ))}
      {!hasEnoughPicks && (
        <>
          <PressableOpacity onPress={onAddPick}>
            <EntrySelectionPlaceholder />
          </PressableOpacity>
          <Text style={styles.morePicks}>{t(`${texts}.makeMorePicks`)}</Text>
          <PrimaryButton
            text={{i18nKey: `${texts}.addAPickButton`}}
            onPress={onAddPick}
            style={styles.addPick}
          />
        </>
      )}
    </ScrollView>
  );
}
