import type {ReactNode} from 'react';
import {
  Keyboard,
  View,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {StatusBarSpace} from '@/components/StatusBarSpace';
import {Text} from '@/components/Text';
import {useOnModalDismissed} from '@/components/useOnModalDismissed';
import {useOverlayBackPress} from '@/components/useOverlayBackPress';
import {Product} from '@/constants/edition';
import {AppThemes} from '@/constants/presentation';
import {t} from '@/i18n';
import {CloseIcon} from '@/icons';
import {navigation} from '@/platform/navigation';
import {COLORS, scaledWidth} from '@/theme';
import {isIOS} from '@/utils/platform';
import type {I18NType} from '@/utils/texts';

import {HeaderLogo} from './HeaderLogo';
import {useReportHeaderHeight} from './headers';
import {styles} from './ModalHeader.styles';

const closeColor = Product.select({
  default: COLORS.PRIMARY_TEXT,
  sports_tessel: COLORS.SECONDARY_TEXT,
});

/** The handle's usual colour is that of the edition's background, where it can't be seen on a dark one. */
export const contrastingBarStyle = Product.select({default: AppThemes.LIGHT, sports_tessel: AppThemes.DARK});

type RightButton = {onPress: () => void; icon: ReactNode; accessibilityLabel: string; disabled?: boolean};

type Props = {
  componentId: string;
  title?: I18NType;
  /** The edition's logo stands in the bar, the title below it. */
  showLogo?: boolean;
  overrideLogo?: ReactNode;
  logoSubtitle?: I18NType;
  rightButton?: RightButton;
  /** However the modal was closed. Overlays don't tell. */
  onDismiss?: () => void;
  isOverlay?: boolean;
  /** Far below the status bar. */
  isInDrawer?: boolean;
  fontColor?: string;
  barStyle?: AppThemes;
  style?: StyleProp<ViewStyle>;
};

/** The top of a modal. It keeps clear of the status bar itself, which only sheets leave free. */
export function ModalHeader({
  componentId,
  title,
  showLogo = false,
  overrideLogo,
  logoSubtitle,
  rightButton,
  onDismiss,
  isInDrawer = false,
  isOverlay = isInDrawer,
  fontColor,
  barStyle = AppThemes.DARK,
  style,
}: Props) {
  useOnModalDismissed(isOverlay ? undefined : componentId, onDismiss);

  const close = () => {
    const closing = isOverlay ? navigation.dismissOverlay(componentId) : navigation.dismissModal(componentId);
    closing.catch(() => {});
    Keyboard.dismiss();
  };
  useOverlayBackPress(isOverlay ? componentId : undefined, close);

  const setHeight = useReportHeaderHeight(componentId);
  const onLayout = ({nativeEvent}: LayoutChangeEvent) => setHeight(nativeEvent.layout.height);
  const closeButton = (
    <PressableOpacity accessibilityLabel="Close" style={styles.circle} onPress={close}>
      <CloseIcon width={scaledWidth(18)} color={fontColor ?? closeColor} />
    </PressableOpacity>
  );
  const handleStyle = [styles.handle, barStyle === AppThemes.LIGHT && styles.lightHandle];

  if (!title && !showLogo) {
    return (
      <View onLayout={onLayout} style={[styles.container, style]}>
        {!isInDrawer && <StatusBarSpace />}
        <View style={[styles.bar, styles.bareBar]}>
          {closeButton}
          <View style={styles.middle}>{isIOS() && <View style={handleStyle} />}</View>
          <RightEnd button={rightButton} />
        </View>
      </View>
    );
  }

  return (
    <View onLayout={onLayout} style={[styles.container, style]}>
      {!isInDrawer && <StatusBarSpace />}
      {isIOS() && <View style={[handleStyle, styles.handleAbove]} />}
      <View style={[styles.bar, !isIOS() && styles.withoutHandle]}>
        {closeButton}
        <View style={styles.middle}>
          {showLogo
            ? (overrideLogo ?? <HeaderLogo subtitle={logoSubtitle} />)
            : title && <Title text={title} style={fontColor ? {color: fontColor} : undefined} />}
        </View>
        <RightEnd button={rightButton} />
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

/** As wide as the close button even when empty, which keeps the middle centred. */
function RightEnd({button}: {button?: RightButton}) {
  if (!button) return <View style={styles.emptyEnd} />;
  return (
    <PressableOpacity
      accessibilityLabel={button.accessibilityLabel}
      disabled={button.disabled}
      style={styles.circle}
      onPress={button.onPress}
    >
      {button.icon}
    </PressableOpacity>
  );
}
