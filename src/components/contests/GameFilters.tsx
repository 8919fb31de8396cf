import {View} from 'react-native';

import {PillButton} from '@/components/buttons/PillButton';
import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {ScrollView} from '@/components/ScrollView';
import {tSSR} from '@/i18n';
import {CloseIcon} from '@/icons';
import type {GameFilter} from '@/services/records';
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    row: {flexDirection: 'row', width: '100%', height: scaledWidth(36)},
    clear: {
      width: scaledWidth(40),
      height: scaledWidth(36),
      marginLeft: scaledWidth(12),
      alignItems: 'center',
      justifyContent: 'center',
    },
    scroll: {flex: 1},
    pills: {gap: scaledWidth(12), paddingHorizontal: scaledWidth(12)},
    pillsAfterClear: {paddingLeft: 0},
    pill: {minWidth: scaledWidth(125), paddingHorizontal: scaledWidth(12)},
  },
});

type Props = {
  gameFilters?: GameFilter[];
  selectedFilters: ReadonlySet<string>;
  searchTerm?: string;
  disableGames?: boolean;
  setFilter: (gameId: string) => void;
  clearFilters: () => void;
};

/** Buttons that filter a league's questions by game. */
export function GameFilters({
  gameFilters,
  selectedFilters,
  searchTerm,
  disableGames = false,
  setFilter,
  clearFilters,
}: Props) {
  if (!gameFilters) return null;
  const hasSelection = selectedFilters.size > 0;
  return (
    <View style={styles.row}>
      {hasSelection && (
        <PressableOpacity
          accessibilityLabel="Show all games"
          countsDoubleTapOnce
          style={styles.clear}
          onPress={clearFilters}
        >
          <CloseIcon width={scaledWidth(18)} color={COLORS.PRIMARY_TEXT} />
        </PressableOpacity>
      )}
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={[styles.pills, hasSelection && styles.pillsAfterClear]}
      >
        {gameFilters.map(({gameId, title, numQuestions}) => (
          <PillButton
            key={gameId}
            title={tSSR(title)}
            number={numQuestions}
            isSelected={selectedFilters.has(gameId)}
            disabled={Boolean(searchTerm) || disableGames}
            onPress={() => setFilter(gameId)}
            style={styles.pill}
          />
        ))}
      </ScrollView>
    </View>
  );
}
