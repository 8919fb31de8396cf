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
  /** What `useDrawerOverlay` gives its screen. */
  drawer: ReturnType<typeof useDrawerOverlay>;
  /** Without one, the content has a header of its own. */
  titleKey?: TranslationKey;
  /** Content can be pulled down too, not only the title. */
  isDraggedByContent?: boolean;
  /** Covers what lies behind. */
  backdrop?: string;
  children?: ReactNode;
};

const CLOSE_SIZE = 20;

/** A sheet at the bottom of the screen. It goes when it is closed, pulled down, or the space above is tapped. */
export function DrawerSheet({drawer, titleKey, isDraggedByContent = false, backdrop, children}: Props) {
  const {dismiss, panResponder, animatedStyle, backdropStyle, visible} = drawer;
  const bar = titleKey && (
    <FixedShadow style={styles.shadow}>
      <View style={styles.bar}>
        <View style={styles.end}>
          <PressableOpacity accessibilityLabel="Close" hitSlop={12} onPress={dismiss}>
            <CloseIcon width={scaledWidth(CLOSE_SIZE)} color={COLORS.PRIMARY_TEXT} />
          </PressableOpacity>
        </View>
        <Text role="heading" style={styles.title}>
          {t(titleKey)}
        </Text>
        <View style={styles.end} />
      </View>
    </FixedShadow>
  );
  const sheet = (
    <Animated.View style={[styles.screen, animatedStyle]}>
      <StatusBarSpace />
      {/* For fingers only: there is a button as well. */}
      <PressableOpacity
        accessible={false}
        aria-hidden
        activeOpacity={1}
        style={styles.above}
        onPress={dismiss}
      />
      {isDraggedByContent ? (
        <GestureDetector gesture={panResponder}>
          <View>
            {bar}
            {children}
          </View>
        </GestureDetector>
      ) : (
        <>
          {bar && <GestureDetector gesture={panResponder}>{bar}</GestureDetector>}
          {children}
        </>
      )}
      <View style={styles.beneath} />
    </Animated.View>
  );
  return (
    <View collapsable={false} pointerEvents={visible ? 'auto' : 'box-only'} style={styles.screen}>
      {backdrop && <Animated.View style={[styles.backdrop, {backgroundColor: backdrop}, backdropStyle]} />}
      {sheet}
    </View>
  );
}

/** Of what a drawer holds: some of the screen behind it stays in sight. */
export const getDrawerHeightLimits = () => ({minHeight: hp(15), maxHeight: hp(70)});

const {styles} = createThemedStyles({
  base: {
    backdrop: {...StyleSheet.absoluteFill, bottom: -hp(100), pointerEvents: 'none'},
    screen: {flex: 1},
    above: {flex: 1},
    /** The sheet ends above the system's own bar, its colour goes on. */
    beneath: {...getBottomInsetStyle(), backgroundColor: COLORS.BASE_SURFACE},
    shadow: {...DROP_SHADOW, shadowOffset: {width: 0, height: -2}, shadowColor: COLORS.SHADOW},
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingTop: scaledWidth(16),
      paddingHorizontal: scaledWidth(20),
      borderTopLeftRadius: scaledWidth(24),
      borderTopRightRadius: scaledWidth(24),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    end: {flex: 1, alignItems: 'flex-start', justifyContent: 'center'},
    title: Typography.TITLE,
  },
});
