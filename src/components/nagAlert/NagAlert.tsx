/*
 * Renders a coloured alert banner with an icon, a translated text, an optional detail line and a
 * close button, and decides what makes it go away. `useBannerAnimation` owns the position and the
 * closing state. The timer and the modal listeners close through `dismissAutomatically`, while the
 * close button and the text use `slideOut`. All of these lead to one slide-out, after which the
 * overlay is removed.
 */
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
import {useBannerAnimation} from './useBannerAnimation';
import {useOffsetBelowHeader} from './useOffsetBelowHeader';

/** Timeouts in milliseconds. */
const SHORT_TIMEOUT = 3000;
const LONG_TIMEOUT = 10_000;

/** Banner below the top bar. Closes after a timeout or when a modal closes. */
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
  // `autoDismiss` only chooses how long the banner stays: by default an error gets 10,000 ms and
  // the other types 3000 ms. `disableDismiss` is what turns the timer off.
  const timeout = autoDismiss ? SHORT_TIMEOUT : LONG_TIMEOUT;
  const offsetBelowHeader = useOffsetBelowHeader();
  const {slideStyle, isTouchable, onLayout, slideOut, dismissAutomatically, swipe} = useBannerAnimation({
    overlayId: instanceId,
    topOffset: overrideTitleBarOffset ? 0 : offsetBelowHeader,
    canSwipe: !disableDismiss,
  });
  const {background, textColor} = alertColors[type];
  const text = i18nKey ? t(i18nKey, additionalOptions) : '';
  // `filter(Boolean)` drops an empty text or a missing detail, so the announcement has no stray
  // space and never contains "undefined".
  useScreenReaderAnnouncement([stripMarkup(text), detail].filter(Boolean).join(' '), 'high');

  // `dismissAutomatically` is a new function after each render. The effect event calls the latest
  // one without being a dependency, so a re-render doesn't restart the countdown.
  const onAutoDismiss = useEffectEvent(dismissAutomatically);
  useEffect(() => {
    if (disableDismiss) return;
    const timer = setTimeout(() => onAutoDismiss(), timeout);
    return () => clearTimeout(timer);
  }, [disableDismiss, timeout]);

  // Modal events are controlled separately from the timer: a banner with `disableDismiss` still
  // closes here unless `disableModalDismiss` is set too. If both events fire, the second does
  // nothing because the banner is already closing.
  useEffect(() => {
    if (disableModalDismiss) return;
    const unsubscribers = [
      navigation.addListener('modalDismissed', () => onAutoDismiss()),
      navigation.addListener('modalAttemptedToDismiss', () => onAutoDismiss()),
    ];
    return () => unsubscribers.forEach(unsubscribe => unsubscribe());
  }, [disableModalDismiss]);

  // Keep the text below the status bar if the banner starts at the top of the screen.
  const insetStyle = overrideTitleBarOffset && {paddingTop: navigation.constants().statusBarHeight};

  // The outer view is the one that moves and is measured, so the status bar padding inside it
  // counts towards the height that the animation has to hide.
  return (
    <Animated.View
      pointerEvents={isTouchable ? 'auto' : 'none'}
      style={[styles.banner, slideStyle]}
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
/** Without this, `wrapComponents` adds a full-screen gesture root that blocks all touches on Android. */
NagAlert.DisableGestureHandler = true;
