/*
 * Renders one row per pick in the store, joining each question id with its group to get the header
 * and question to display. Removing a pick goes through the store, which shortens the list on the
 * next render. The rows are locked while the surrounding context says so, and briefly after the
 * number of picks changes.
 */
import {useContext} from 'react';
import {View} from 'react-native';

import {CloseIcon, FieldsLockedContext, PressableOpacity, ScrollView} from '@/components';
import {useHasJustChanged} from '@/platform/touchable/useHasJustChanged';
import {removePick} from '@/screens/shared/review/removePick';
import {selectPickEmSelections, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {scaledWidth} from '@/theme';

import {MultiLineQuestion} from '../lines/MultiLineQuestion';
import {OverUnderSectionHeader} from '../lines/OverUnderSectionHeader';
import {usePickedGroups} from '../picks/usePickedGroups';
import {removeIconColor, styles} from './review.styles';

/** Lists the picks and lets the player change or remove them. */
export function ReviewedPicks({scope}: {scope: ContestScope}) {
  const isLocked = useContext(FieldsLockedContext);
  // Missing picks become an empty object, so the list renders empty and the count below is 0.
  const picks = useReduxSelector(selectPickEmSelections(scope)) ?? {};
  const groups = usePickedGroups(scope);
  // Ignore touches right after the rows have moved up so that a double tap removes only one pick.
  const haveRowsMoved = useHasJustChanged(Object.keys(picks).length);

  // `collapsable={false}` stops React Native from flattening the wrapper out of the native view
  // tree, so the view that carries the locked style always exists. The remove button is also
  // disabled by `isLocked`, but not by `haveRowsMoved`, for which the wrapper's style is the only
  // guard here.
  return (
    <ScrollView style={styles.picks} contentContainerStyle={styles.picksContent}>
      <View collapsable={false} style={(isLocked || haveRowsMoved) && styles.lockedPicks}>
        {Object.keys(picks).map(questionId => {
          // The lookup can come back empty for a pick, so check it before use.
          const group = groups[questionId];
          // Only the first question of a group is shown.
          const question = group?.q[0];
          // Skips the row but not the pick: it stays in the store and still counts towards the
          // number of picks.
          if (!group || !question) return null;
          return (
            <View key={questionId} style={styles.pick}>
              <OverUnderSectionHeader section={group} reduceHeight hidePromoHeader forSummary />
              <MultiLineQuestion
                {...scope}
                section={group}
                question={question}
                forSummary
                isLastItem
                promoSection={group.promoData?.isPromo ?? false}
              />
              <PressableOpacity
                accessibilityLabel="Remove pick"
                disabled={isLocked}
                visualDisable={false}
                countsDoubleTapOnce
                hitSlop={12}
                onPress={() => removePick(scope, questionId)}
                style={styles.removeButton}
              >
                <CloseIcon width={scaledWidth(12)} color={removeIconColor} />
              </PressableOpacity>
            </View>
          );
        })}
      </View>
    </ScrollView>
  );
}
