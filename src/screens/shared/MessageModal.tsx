/*
 * Lays out a message page: a pattern behind a header, a scrollable area with title, body, and
 * image, and a bar with the caller's buttons. The bar is outside the scroll view, so the buttons
 * don't scroll away when the text is long.
 */
import {useEffect, type ComponentProps, type ReactNode} from 'react';
import {View} from 'react-native';

import {
  BackgroundSvg,
  BackgroundSvgFill,
  BackgroundSvgPaths,
  contrastingBarStyle,
  messagePageStyles as styles,
  ModalHeader,
  ScrollView,
  Text,
} from '@/components';
import {t, type TranslationKey} from '@/i18n';
import {toAppearanceColor, useNavigation} from '@/navigation';
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';
import {isAndroid} from '@/utils';

const defaultBackground = {background: BackgroundSvgPaths.BACKGROUND_1, fill: BackgroundSvgFill.GREY};

type Props = {
  componentId: string;
  /** Distance from the top of the screen to the background pattern. */
  backgroundTop: number;
  /**
   * Replaces the default pattern and fill as a pair. The two objects aren't merged.
   */
  background?: Pick<ComponentProps<typeof BackgroundSvg>, 'background' | 'fill'>;
  /** Hides the separator above the buttons. */
  isPlain?: boolean;
  title: TranslationKey;
  body: TranslationKey;
  image: ReactNode;
  /** Buttons at the bottom, styled with `messagePageStyles.button`. */
  children: ReactNode;
  onDismiss?: () => void;
};

export function MessageModal({
  componentId,
  backgroundTop,
  background = defaultBackground,
  isPlain = false,
  title,
  body,
  image,
  children,
  onDismiss,
}: Props) {
  const {mergeOptions} = useNavigation(componentId);
  // Colors the native top bar after the first render. It runs again only if `mergeOptions`
  // changes.
  useEffect(() => {
    mergeOptions({topBar: {background: {color: toAppearanceColor(COLORS.BASE_SURFACE)}}});
  }, [mergeOptions]);

  // `isPlain` affects both ends of the page: it gives the header a contrasting bar style and
  // removes the border above the buttons.
  return (
    <View style={styles.page}>
      <BackgroundSvg {...background} top={backgroundTop} />
      <ModalHeader
        componentId={componentId}
        onDismiss={onDismiss}
        barStyle={isPlain ? contrastingBarStyle : undefined}
        style={isAndroid() && modalStyles.androidHeader}
      />
      <ScrollView style={modalStyles.fill} contentContainerStyle={modalStyles.message}>
        <View style={styles.content}>
          <Text accessibilityRole="header" style={styles.title}>
            {t(title)}
          </Text>
          <Text style={styles.body}>{t(body)}</Text>
        </View>
        {image}
      </ScrollView>
      <View style={[styles.bottomBar, isPlain && modalStyles.plainBar]}>{children}</View>
    </View>
  );
}

/**
 * Can be declared below the component because it is read only during rendering. In `message`,
 * `flexGrow` lets short content fill the height so that `space-evenly` has room to distribute,
 * while long content can still grow and scroll.
 */
const {styles: modalStyles} = createThemedStyles({
  base: {
    androidHeader: {marginVertical: scaledWidth(8)},
    fill: {flex: 1, width: '100%'},
    plainBar: {borderTopWidth: 0},
    message: {flexGrow: 1, alignItems: 'center', justifyContent: 'space-evenly'},
  },
});
