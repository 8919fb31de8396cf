import {useEffect, useEffectEvent} from 'react';
import {View} from 'react-native';
import {GestureDetector, GestureHandlerRootView} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';

import {IconButton} from '@/components/buttons/IconButton';
import {stripMarkup} from '@/components/text/markup';
import {Text} from '@/components/Text';
import {TextWrapper} from '@/components/text/TextWrapper';
import {useScreenReaderAnnouncement} from '@/components/useScreenReaderAnnouncement';
import {NagAlertTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {CloseIcon} from '@/icons';
import type {NagAlertProps} from '@/navigation/messages';
import {navigation} from '@/platform/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {scaledWidth} from '@/theme';

import {getNagAlertIcon} from './getNagAlertIcon';
import {alertColors, styles} from './NagAlert.styles';
import {TimerBar} from './TimerBar';
import {useOffsetBelowHeader} from './useOffsetBelowHeader';
import {useSlide} from './useSlide';

const SHORT_TIMEOUT = 3000;
const LONG_TIMEOUT = 10_000;

/** The strip below the title bar that says what has happened, and leaves by itself. */
export function NagAlert({
  type,
  i18nKey,
  additionalOptions,
  detail,
  autoDismiss = type !== NagAlertTypes.ERROR,
  disableDismiss = false,
  disableModalDismiss = false,
  overrideTitleBarOffset = false,
  instanceId,
}: NagAlertProps & ScreenProps) {
  const timeout = autoDismiss ? SHORT_TIMEOUT : LONG_TIMEOUT;
  const belowHeader = useOffsetBelowHeader();
  const {slide, isAnimating, onLayout, slideOut, dismissAutomatically, swipe} = useSlide({
    overlayId: instanceId,
    restingOffset: overrideTitleBarOffset ? 0 : belowHeader,
    canSwipe: !disableDismiss,
  });
  const {background, textColor} = alertColors[type];
  const text = i18nKey ? t(i18nKey, additionalOptions) : '';
  useScreenReaderAnnouncement([stripMarkup(text), detail].filter(Boolean).join(' '), 'high');

  const onTimeout = useEffectEvent(dismissAutomatically);
  useEffect(() => {
    if (disableDismiss) return;
    const timer = setTimeout(() => onTimeout(), timeout);
    return () => clearTimeout(timer);
  }, [disableDismiss, timeout]);

  const onModalGone = useEffectEvent(dismissAutomatically);
  useEffect(() => {
    if (disableModalDismiss) return;
    const listeners = [
      navigation.addListener('modalDismissed', () => onModalGone()),
      navigation.addListener('modalAttemptedToDismiss', () => onModalGone()),
    ];
    return () => listeners.forEach(stop => stop());
  }, [disableModalDismiss]);

  // At the screen's edge the text still keeps clear of the status bar.
  const insetStyle = overrideTitleBarOffset && {paddingTop: navigation.constants().statusBarHeight};

  return (
    <Animated.View
      pointerEvents={isAnimating ? 'none' : 'auto'}
      style={[styles.banner, slide]}
      onLayout={onLayout}
    >
      <GestureHandlerRootView>
        <GestureDetector gesture={swipe}>
          <View role="alert" style={[{backgroundColor: background}, insetStyle]}>
            <View style={styles.row}>
              {getNagAlertIcon(type)}
              <View style={styles.texts}>
                <TextWrapper style={[styles.text, {color: textColor}]} dismiss={slideOut}>
                  {text}
                </TextWrapper>
                {Boolean(detail) && <Text style={[styles.detail, {color: textColor}]}>{detail}</Text>}
              </View>
              {!disableDismiss && (
                <IconButton
                  accessibilityLabel="Close"
                  icon={<CloseIcon width={scaledWidth(18)} color={textColor} />}
                  onPress={slideOut}
                />
              )}
            </View>
            {!disableDismiss && <TimerBar duration={timeout} />}
          </View>
        </GestureDetector>
      </GestureHandlerRootView>
    </Animated.View>
  );
}
/** It brings one along, no larger than itself: what lies around a banner can be used. */
NagAlert.DisableGestureHandler = true;
