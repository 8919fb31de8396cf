import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {GestureDetector} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {FixedShadow} from '@/components/FixedShadow';
import {StatusBarSpace} from '@/components/StatusBarSpace';
import {Text} from '@/components/Text';
import type {useDrawerOverlay} from '@/components/useDrawerOverlay';
import {t, type TranslationKey} from '@/i18n';
import {CloseIcon} from '@/icons/controls';
import {
  COLORS,
  createThemedStyles,
  DROP_SHADOW,
  hp,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
} from '@/theme';

type Props = {
  /** Result of `useDrawerOverlay`. */
  drawer: ReturnType<typeof useDrawerOverlay>;
  /** Adds a title bar with a close button. Omit this if `children` include a header. */
  titleKey?: TranslationKey;
  /** Lets the player drag the drawer by its content, not just by its title bar. */
  isDraggedByContent?: boolean;
  /** Color of the translucent layer between the drawer and the screen behind it. */
  backdrop?: string;
  children?: ReactNode;
};

const CLOSE_SIZE = 20;

/** Bottom sheet. Players can close it by tapping the close button, dragging it down, or tapping above it. */
export function DrawerSheet({drawer, titleKey, isDraggedByContent = false, backdrop, children}: Props) {
  const {dismiss, panResponder, animatedStyle, backdropStyle, visible} = drawer;
  const titleBar = titleKey && (
    <FixedShadow style={styles.shadow}>
      <View style={styles.titleBar}>
        <View style={styles.titleBarSide}>
          <PressableOpacity accessibilityLabel="Close" hitSlop={12} onPress={dismiss}>
            <CloseIcon width={scaledWidth(CLOSE_SIZE)} color={COLORS.PRIMARY_TEXT} />
          </PressableOpacity>
        </View>
        <Text role="heading" style={styles.title}>
          {t(titleKey)}
        </Text>
        <View style={styles.titleBarSide} />
      </View>
    </FixedShadow>
  );

  return (
    <View collapsable={false} pointerEvents={visible ? 'auto' : 'box-only'} style={styles.screen}>
      {backdrop && <Animated.View style={[styles.backdrop, {backgroundColor: backdrop}, backdropStyle]} />}
      <Animated.View style={[styles.screen, animatedStyle]}>
        <StatusBarSpace />
        {/* Hidden from screen readers, because the drawer also has a close button. */}
        <PressableOpacity
          accessible={false}
          aria-hidden
          activeOpacity={1}
          style={styles.spaceAbove}
          onPress={dismiss}
        />
        {isDraggedByContent ? (
          <GestureDetector gesture={panResponder}>
            <View>
              {titleBar}
              {children}
            </View>
          </GestureDetector>
        ) : (
          <>
            {titleBar && <GestureDetector gesture={panResponder}>{titleBar}</GestureDetector>}
            {children}
          </>
        )}
        <View style={styles.bottomInset} />
      </Animated.View>
    </View>
  );
}

/** Returns height limits for a drawer's content that keep part of the screen behind it visible. */
export const getDrawerHeightLimits = () => ({minHeight: hp(15), maxHeight: hp(70)});

const {styles} = createThemedStyles({
  base: {
    backdrop: {...StyleSheet.absoluteFill, bottom: -hp(100), pointerEvents: 'none'},
    screen: {flex: 1},
    spaceAbove: {flex: 1},
    /** Extends the sheet's color to the bottom edge of the screen. */
    bottomInset: {...getBottomInsetStyle(), backgroundColor: COLORS.BASE_SURFACE},
    shadow: {...DROP_SHADOW, shadowOffset: {width: 0, height: -2}, shadowColor: COLORS.SHADOW},
    titleBar: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingTop: scaledWidth(16),
      paddingHorizontal: scaledWidth(20),
      borderTopLeftRadius: scaledWidth(24),
      borderTopRightRadius: scaledWidth(24),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    titleBarSide: {flex: 1, alignItems: 'flex-start', justifyContent: 'center'},
    title: Typography.TITLE,
  },
});
