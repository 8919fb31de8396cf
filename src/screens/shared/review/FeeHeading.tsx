import {useState, type ReactNode} from 'react';
import {View} from 'react-native';

import {IconButton, InfoIcon, LeftArrowIcon, Tooltip} from '@/components';
import {t} from '@/i18n';
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    heading: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      columnGap: scaledWidth(8),
      minHeight: scaledWidth(28),
      // The hint lies over what stands above.
      zIndex: 1,
    },
    hint: {position: 'absolute', bottom: '100%', width: scaledWidth(190)},
  },
});

/** Where the hint's pointer is, from its left, in points of the design. */
const POINTER = 144;

type Props = {
  /** Says how much may be played. */
  children: ReactNode;
  onBack?: () => void;
  isHintOpen: boolean;
  toggleHint: () => void;
};

/** Heads the choice of the amount, and explains what becomes of it. */
export function FeeHeading({children, onBack, isHintOpen, toggleHint}: Props) {
  const [iconPlace, setIconPlace] = useState(0);
  return (
    <View style={styles.heading}>
      {onBack && (
        <IconButton
          accessibilityLabel="Back"
          hitSlop={scaledWidth(12)}
          icon={<LeftArrowIcon width={scaledWidth(20)} color={COLORS.PRIMARY_TEXT} />}
          onPress={onBack}
        />
      )}
      {children}
      <View onLayout={({nativeEvent}) => setIconPlace(nativeEvent.layout.x)}>
        <IconButton
          accessibilityLabel="About payouts"
          hitSlop={scaledWidth(12)}
          icon={<InfoIcon width={scaledWidth(20)} color={COLORS.SECONDARY_TEXT} />}
          onPress={toggleHint}
        />
      </View>
      {isHintOpen && (
        <View style={[styles.hint, {left: iconPlace - scaledWidth(POINTER)}]}>
          <Tooltip text={t('pickSelection.review.info')} />
        </View>
      )}
    </View>
  );
}
