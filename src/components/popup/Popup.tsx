/*
 * Shows a dialog with an optional title, text, custom content, table, body and buttons. Buttons
 * and custom content close it through the same `dismiss` from `useFadeAndDismiss`, which the
 * content gets from a context, so whichever comes first blocks the other. A second context lets
 * the content enable or disable the buttons that opt in with `useControlledDisabledState`.
 */
import {useState} from 'react';
import {View} from 'react-native';
import Animated from 'react-native-reanimated';

import {ScrollView} from '@/components/ScrollView';
import {TextWrapper} from '@/components/text/TextWrapper';
import {t, tSSR} from '@/i18n';
import type {PopupButton, PopupProps} from '@/navigation/messages';
import type {ScreenProps} from '@/platform/navigation/types';
import {doubleTapTime, slowDoubleTapTime} from '@/platform/touchable/useHasJustChanged';
import type {TextOrKey} from '@/utils/texts';

import {PopupButtonDisableContext, PopupDismissContext} from './contexts';
import {Dialog} from './Dialog';
import {styles} from './Popup.styles';
import {PopupButtons} from './PopupButtons';
import {PopupTable} from './PopupTable';
import {useFadeAndDismiss} from './useFadeAndDismiss';

// Return undefined for empty text, because a `View` can't contain an empty string.
const translate = (text: TextOrKey = '') =>
  (typeof text === 'string' ? text : t(text.i18nKey, text.additionalOptions)) || undefined;
/**
 * Does the same for texts from the server, whose keys are looked up with `tSSR`. Plain strings are
 * shown as they are.
 */
const translateServerText = (text: TextOrKey = '') =>
  (typeof text === 'string' ? text : tSSR(text)) || undefined;

/** Dialog that stays open until the player taps a button or its content closes it. Only the first tap counts. */
export function Popup({
  title,
  content,
  children,
  table,
  body,
  buttons = [],
  buttonAlignment,
  isIrreversible = false,
  instanceId,
}: PopupProps & ScreenProps) {
  // Ignore the second tap of a double tap on the button that opened the popup.
  const tapDelay = isIrreversible ? slowDoubleTapTime : doubleTapTime;
  const {fadeStyle, touchProps, isReady, dismiss} = useFadeAndDismiss(instanceId, tapDelay);
  // A normal popup ignores early taps without a visible sign; only an irreversible one shows its
  // buttons as disabled meanwhile.
  const showsButtonsAsDisabled = isIrreversible && !isReady;
  // Starts as true, so buttons with `useControlledDisabledState` stay disabled until the content
  // calls `setDisabled(false)`.
  const [isDisabledByContent, setIsDisabledByContent] = useState(true);

  // Empty texts are undefined from here on, which the `??` fallbacks below need: if the content is
  // an empty string, the dialog gets the body as its message.
  const titleText = translate(title);
  const contentText = translate(content);
  const tableText = translateServerText(table);
  const bodyText = translateServerText(body);

  const handlePress = ({onPress}: PopupButton) => {
    // `dismiss` returns a falsy value for a tap that is too early or follows an accepted one, and
    // the handler is skipped. For the accepted tap, the handler runs at once and doesn't wait for
    // the fade. A button without `onPress` just closes the popup.
    if (dismiss()) onPress?.();
  };

  return (
    <PopupDismissContext value={dismiss}>
      <PopupButtonDisableContext value={{disabled: isDisabledByContent, setDisabled: setIsDisabledByContent}}>
        <Animated.View testID="popup" {...touchProps} style={[styles.layer, fadeStyle]}>
          <View style={styles.shade} />
          <View style={styles.center}>
            <Dialog title={titleText} message={contentText ?? bodyText}>
              {titleText && (
                <TextWrapper accessibilityRole="header" style={styles.title}>
                  {titleText}
                </TextWrapper>
              )}
              {contentText && <TextWrapper style={styles.content}>{contentText}</TextWrapper>}
              {children}
              {(tableText ?? bodyText) && (
                <ScrollView style={styles.scrollArea} bounces={false} showsVerticalScrollIndicator>
                  {tableText && <PopupTable text={tableText} />}
                  {bodyText && (
                    <TextWrapper style={styles.body} boldStyle={styles.bold}>
                      {bodyText}
                    </TextWrapper>
                  )}
                </ScrollView>
              )}
              <PopupButtons
                buttons={buttons}
                alignment={buttonAlignment}
                areAllDisabled={showsButtonsAsDisabled}
                onPress={handlePress}
              />
            </Dialog>
          </View>
        </Animated.View>
      </PopupButtonDisableContext>
    </PopupDismissContext>
  );
}
