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

const greyPattern = {background: BackgroundSvgPaths.BACKGROUND_1, fill: BackgroundSvgFill.GREY};

type Props = {
  componentId: string;
  /** Where the background's pattern begins. */
  backgroundTop: number;
  background?: Pick<ComponentProps<typeof BackgroundSvg>, 'background' | 'fill'>;
  /** The buttons stand on the page itself, not in a bar of their own. */
  isPlain?: boolean;
  title: TranslationKey;
  body: TranslationKey;
  image: ReactNode;
  /** The buttons at the bottom, in `styles.button`. */
  children: ReactNode;
  onDismiss?: () => void;
};

/** A modal that says one thing, with a picture, and offers what to do about it. */
export function MessageModal({
  componentId,
  backgroundTop,
  background = greyPattern,
  isPlain = false,
  title,
  body,
  image,
  children,
  onDismiss,
}: Props) {
  const {mergeOptions} = useNavigation(componentId);
  useEffect(() => {
    mergeOptions({topBar: {background: {color: toAppearanceColor(COLORS.BASE_SURFACE)}}});
  }, [mergeOptions]);

  return (
    <View style={styles.page}>
      <BackgroundSvg {...background} top={backgroundTop} />
      <ModalHeader
        componentId={componentId}
        onDismiss={onDismiss}
        barStyle={isPlain ? contrastingBarStyle : undefined}
        style={isAndroid() && ownStyles.androidHeader}
      />
      <ScrollView style={ownStyles.fill} contentContainerStyle={ownStyles.message}>
        <View style={styles.content}>
          <Text accessibilityRole="header" style={styles.title}>
            {t(title)}
          </Text>
          <Text style={styles.body}>{t(body)}</Text>
        </View>
        {image}
      </ScrollView>
      <View style={[styles.bottomBar, isPlain && ownStyles.plainBar]}>{children}</View>
    </View>
  );
}

const {styles: ownStyles} = createThemedStyles({
  base: {
    androidHeader: {marginVertical: scaledWidth(8)},
    fill: {flex: 1, width: '100%'},
    plainBar: {borderTopWidth: 0},
    message: {flexGrow: 1, alignItems: 'center', justifyContent: 'space-evenly'},
  },
});
