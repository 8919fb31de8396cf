import {useState} from 'react';
import {View} from 'react-native';

import {
  Collapsible,
  MultiSportAnswer,
  MultiSportSummaryChoice,
  PressableOpacity,
  RowErrorBoundary,
  Text,
} from '@/components';
import {t, tSSR} from '@/i18n';
import type {MultiSportPick} from '@/services/records';
import {scaledWidth} from '@/theme';

import {styles} from './multiSport.styles';

/** The player's quiz answers. */
export const MultiSportSelections = ({selections}: {selections: MultiSportPick[]}) =>
  selections.map((selection, index) => (
    <RowErrorBoundary key={selection.questionId} row={selection}>
      <MultiSportSelection selection={selection} index={index} />
    </RowErrorBoundary>
  ));

/** An answer that expands to show the correct answer. */
function MultiSportSelection({selection, index}: {selection: MultiSportPick; index: number}) {
  const {trackingTitle, selectionTitle, isCorrect, correctChoiceTitle, points, scoring} = selection;
  const [isExpanded, setIsExpanded] = useState(false);
  const isCanceled = selection.indicator === 'canceled';
  return (
    <View style={styles.selection}>
      <PressableOpacity aria-expanded={isExpanded} onPress={() => setIsExpanded(!isExpanded)}>
        <MultiSportSummaryChoice
          width={scaledWidth(340)}
          label={String(index + 1)}
          borderBottomRadius={isExpanded ? 0 : undefined}
        />
        <View style={styles.question}>
          <Text numberOfLines={2} style={[styles.questionText, isCorrect && styles.correct]}>
            {isExpanded ? trackingTitle : [trackingTitle, selectionTitle].filter(Boolean).join(': ')}
          </Text>
        </View>
        {isCanceled ? (
          <CanceledLabel style={styles.onCard} />
        ) : (
          <View style={styles.scoring}>
            <Text style={styles.scoringText}>{tSSR(scoring)}</Text>
          </View>
        )}
      </PressableOpacity>
      <View style={styles.collapsible}>
        <Collapsible isOpen={isExpanded}>
          <View style={styles.panel}>
            <View>
              <MultiSportAnswer
                width={scaledWidth(312)}
                title={selectionTitle}
                answer={isCanceled ? '' : tSSR(correctChoiceTitle)}
                points={tSSR(points)}
              />
              {isCanceled && <CanceledLabel style={styles.onAnswer} />}
            </View>
          </View>
        </Collapsible>
      </View>
    </View>
  );
}

const CanceledLabel = ({style}: {style: object}) => (
  <Text style={[styles.canceled, style]}>{t('entries.pickEm.canceledQuestion')}</Text>
);
