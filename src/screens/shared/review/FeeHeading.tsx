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
      // Keeps the tooltip in front of the content above the heading.
      zIndex: 1,
    },
    hint: {position: 'absolute', bottom: '100%', width: scaledWidth(190)},
  },
});

/** Distance from the tooltip's left edge to its arrow. Scales with the width of the screen. */
const TOOLTIP_OFFSET = 144;

type Props = {
  children: ReactNode;
  onBack?: () => void;
  isHintOpen: boolean;
  toggleHint: () => void;
};

/** Heading of the fee picker, with a tooltip that explains payouts. */
export function FeeHeading({children, onBack, isHintOpen, toggleHint}: Props) {
  const [iconOffset, setIconOffset] = useState(0);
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
      <View onLayout={({nativeEvent}) => setIconOffset(nativeEvent.layout.x)}>
        <IconButton
          accessibilityLabel="About payouts"
          hitSlop={scaledWidth(12)}
          icon={<InfoIcon width={scaledWidth(20)} color={COLORS.SECONDARY_TEXT} />}
          onPress={toggleHint}
        />
      </View>
      {isHintOpen && (
        <View style={[styles.hint, {left: iconOffset - scaledWidth(TOOLTIP_OFFSET)}]}>
          <Tooltip text={t('pickSelection.review.info')} />
        </View>
      )}
    </View>
  );
}
