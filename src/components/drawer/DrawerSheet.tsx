import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {GestureDetector} from 'react-native-gesture-handler';
import Animated, {FadeIn, FadeOut} from 'react-native-reanimated';
import {SafeAreaView} from 'react-native-safe-area-context';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {FixedShadow} from '@/components/FixedShadow';
import {Text} from '@/components/Text';
import type {useDrawerOverlay} from '@/components/useDrawerOverlay';
import {t, type TextKey} from '@/i18n';
import {CloseIcon} from '@/icons/controls';
import {COLORS, DROP_SHADOW, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils/styles';

type Props = {
  /** What `useDrawerOverlay` gives its screen. */
  drawer: ReturnType<typeof useDrawerOverlay>;
  titleKey: TextKey;
  /** Content can be pulled down too, not only the title. */
  isDraggedByContent?: boolean;
  /** Darkens what lies behind, once the sheet is there. */
  isDimmed?: boolean;
  children?: ReactNode;
};

const CLOSE_SIZE = 20;

/** A titled sheet at the bottom of the screen. It goes when it is closed, pulled down, or the space above is tapped. */
export function DrawerSheet({
  drawer,
  titleKey,
  isDraggedByContent = false,
  isDimmed = false,
  children,
}: Props) {
  const {dismiss, panResponder, animatedStyle, visible} = drawer;
  const bar = (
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
      <SafeAreaView edges={['top']} />
      <PressableOpacity accessibilityLabel="Close" activeOpacity={1} style={styles.above} onPress={dismiss} />
      {isDraggedByContent ? (
        <GestureDetector gesture={panResponder}>
          <View>
            {bar}
            {children}
          </View>
        </GestureDetector>
      ) : (
        <>
          <GestureDetector gesture={panResponder}>{bar}</GestureDetector>
          {children}
        </>
      )}
    </Animated.View>
  );
  return (
    <View style={styles.screen}>
      {isDimmed && visible && <Animated.View entering={FadeIn} exiting={FadeOut} style={styles.dimming} />}
      {sheet}
    </View>
  );
}

const corner = scaledWidth(24);

const styles = StyleSheet.create({
  dimming: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    backgroundColor: convertHexToRGBA(COLORS.BLACK, 0.3),
  },
  screen: {flex: 1},
  above: {flex: 1},
  shadow: {...DROP_SHADOW, shadowOffset: {width: 0, height: -2}, shadowColor: COLORS.SHADOW},
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: scaledWidth(16),
    paddingHorizontal: scaledWidth(20),
    borderTopLeftRadius: corner,
    borderTopRightRadius: corner,
    backgroundColor: COLORS.BASE_SURFACE,
  },
  end: {flex: 1, alignItems: 'flex-start', justifyContent: 'center'},
  title: Typography.TITLE,
});
