import {useEffect, useRef, useState} from 'react';
import {View, type TextInput as NativeTextInput} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {TextInput} from '@/components/TextInput';
import type {Leagues} from '@/constants/sports';
import {t} from '@/i18n';
import {CloseIcon} from '@/icons';
import {SearchIcon} from '@/illustrations';
import {keyboard, focusInput} from '@/platform/keyboard';
import type {OpenEnum} from '@/services/records';
import {COLORS, createThemedStyles, FONT_WEIGHTS, scaledWidth, Typography} from '@/theme';
import {isAndroid, isIOS} from '@/utils/platform';

import {useLogSearch} from './useLogSearch';

const {styles} = createThemedStyles({
  base: {
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      width: scaledWidth(343),
      height: scaledWidth(42),
      marginTop: scaledWidth(16),
      marginLeft: scaledWidth(16),
      paddingHorizontal: scaledWidth(10),
      gap: scaledWidth(8),
      borderWidth: scaledWidth(1.5),
      borderColor: 'transparent',
      borderRadius: scaledWidth(3),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    input: {
      ...Typography.BODY,
      lineHeight: undefined,
      flex: 1,
      height: '100%',
      padding: 0,
      fontWeight: FONT_WEIGHTS.REGULAR,
      color: COLORS.PRIMARY_TEXT,
      // Hides the browser's focus ring, because the border already indicates focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    focused: {borderColor: COLORS.PRIMARY_CTA},
  },
  editions: {
    sports_tessel: {
      box: {borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(8)},
    },
  },
});

type Props = {
  searchTerm: string;
  onChange: (term: string) => void;
  /** League, optionally followed by a period, such as `nba` or `nba-firstHalf`. */
  searchKey: string;
  league: OpenEnum<Leagues>;
  type?: string;
  onFocus?: () => void;
  onBlur?: () => void;
};

/** Search field for a league's questions. The caller filters them by `searchTerm`. */
export function QuestionsSearchBar({searchTerm, onChange, searchKey, league, type, onFocus, onBlur}: Props) {
  const input = useRef<NativeTextInput>(null);
  const [isFocused, setIsFocused] = useState(false);
  useLogSearch({searchKey, searchTerm, type});
  // Android's back button closes the keyboard without blurring the field. Blur it, because the game filters are
  // disabled while it has focus.
  useEffect(() => (isAndroid() ? keyboard.onHide(() => input.current?.blur()) : undefined), []);

  const labels = [searchKey, league, 'default'].map(name => `pickSelection.leagueLabel.${name}`);
  const placeholder = t('pickSelection.search.placeholderV2', {leagueText: t(labels, {league})});

  const clearSearch = () => {
    onChange('');
    input.current?.blur();
    onBlur?.();
  };

  return (
    <View style={[styles.box, isFocused && styles.focused]}>
      <PressableOpacity accessibilityLabel="Search" hitSlop={10} onPress={() => focusInput(input.current)}>
        <SearchIcon width={scaledWidth(24)} color={COLORS.SECONDARY_TEXT} />
      </PressableOpacity>
      <TextInput
        ref={input}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        placeholderTextColor={COLORS.SECONDARY_TEXT}
        selectionColor={COLORS.SECONDARY_TEXT}
        value={searchTerm}
        onChangeText={onChange}
        onFocus={() => {
          setIsFocused(true);
          onFocus?.();
        }}
        onBlur={() => {
          setIsFocused(false);
          onBlur?.();
        }}
        autoCorrect={false}
        autoComplete="off"
        contextMenuHidden
        keyboardType={isIOS() ? 'ascii-capable' : 'default'}
        returnKeyType="search"
        style={styles.input}
      />
      {searchTerm !== '' && (
        <PressableOpacity accessibilityLabel="Clear search" hitSlop={10} onPress={clearSearch}>
          <CloseIcon width={scaledWidth(20)} color={COLORS.SECONDARY_TEXT} />
        </PressableOpacity>
      )}
    </View>
  );
}
