import type {ReactNode} from 'react';
import {View, type LayoutChangeEvent, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {StatusBarSpace} from '@/components/StatusBarSpace';
import {Text} from '@/components/Text';
import {Product} from '@/constants/edition';
import {AppThemes} from '@/constants/presentation';
import {t} from '@/i18n';
import {CloseIcon} from '@/icons';
import {COLORS, scaledWidth} from '@/theme';
import {isIOS} from '@/utils/platform';
import type {I18NType} from '@/utils/texts';

import {HeaderLogo} from './HeaderLogo';
import {useReportHeaderHeight} from './headers';
import {styles} from './ModalHeader.styles';
import {useDismissModal} from './useDismissModal';

const closeColor = Product.select({
  default: COLORS.PRIMARY_TEXT,
  sports_tessel: COLORS.SECONDARY_TEXT,
});

/** Pass this as `barStyle` to keep the drag handle visible on the edition's background color. */
export const contrastingBarStyle = Product.select({default: AppThemes.LIGHT, sports_tessel: AppThemes.DARK});

type RightButton = {onPress: () => void; icon: ReactNode; accessibilityLabel: string; disabled?: boolean};

type Props = {
  componentId: string;
  title?: I18NType;
  /** Shows the edition's logo in the bar and the title below it. */
  showLogo?: boolean;
  overrideLogo?: ReactNode;
  logoSubtitle?: I18NType;
  rightButton?: RightButton;
  /** Called after the modal closes for any reason. Not supported for overlays. */
  onDismiss?: () => void;
  isOverlay?: boolean;
  /** Implies `isOverlay`, and omits the space for the status bar, because drawers don't reach it. */
  isInDrawer?: boolean;
  fontColor?: string;
  barStyle?: AppThemes;
  style?: StyleProp<ViewStyle>;
};

/** Modal header with a close button. Includes space for the status bar. */
export function ModalHeader({
  componentId,
  title,
  showLogo = false,
  overrideLogo,
  logoSubtitle,
  rightButton,
  onDismiss,
  isOverlay = false,
  isInDrawer = false,
  fontColor,
  barStyle = AppThemes.DARK,
  style,
}: Props) {
  const closeModal = useDismissModal({componentId, isOverlay: isOverlay || isInDrawer, onDismiss});
  const reportHeight = useReportHeaderHeight(componentId);
  const onLayout = ({nativeEvent}: LayoutChangeEvent) => reportHeight(nativeEvent.layout.height);

  const isBare = !title && !showLogo;
  const barMargin = isIOS() ? undefined : styles.withoutHandle;
  const dragHandle = isIOS() && (
    <View
      style={[
        styles.handle,
        barStyle === AppThemes.LIGHT && styles.lightHandle,
        !isBare && styles.handleAbove,
      ]}
    />
  );

  return (
    <View onLayout={onLayout} style={[styles.container, style]}>
      {!isInDrawer && <StatusBarSpace />}
      {!isBare && dragHandle}
      <View style={[styles.bar, isBare ? styles.bareBar : barMargin]}>
        <PressableOpacity accessibilityLabel="Close" style={styles.button} onPress={closeModal}>
          <CloseIcon width={scaledWidth(18)} color={fontColor ?? closeColor} />
        </PressableOpacity>
        <View style={styles.middle}>
          {isBare && dragHandle}
          {showLogo && (overrideLogo ?? <HeaderLogo subtitle={logoSubtitle} />)}
          {!showLogo && title && <Title text={title} style={fontColor ? {color: fontColor} : undefined} />}
        </View>
        <RightButtonSlot button={rightButton} />
      </View>
      {showLogo && title && <Title text={title} style={styles.titleBelow} />}
    </View>
  );
}

const Title = ({text, style}: {text: I18NType; style?: StyleProp<TextStyle>}) => (
  <Text accessibilityRole="header" style={[styles.title, style]}>
    {t(text.i18nKey, text.additionalOptions)}
  </Text>
);

/** As wide as the close button, to keep the title centered. */
function RightButtonSlot({button}: {button?: RightButton}) {
  if (!button) return <View style={styles.buttonPlaceholder} />;
  return (
    <PressableOpacity
      accessibilityLabel={button.accessibilityLabel}
      disabled={button.disabled}
      style={styles.button}
      onPress={button.onPress}
    >
      {button.icon}
    </PressableOpacity>
  );
}
