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

/** An empty text counts as none: a view can't hold it. */
const ownText = (text: TextOrKey = '') =>
  (typeof text === 'string' ? text : t(text.i18nKey, text.additionalOptions)) || undefined;
const serverText = (text: TextOrKey = '') => (typeof text === 'string' ? text : tSSR(text)) || undefined;

/** The client's dialog. Only a button or its own content closes it, and only one press counts. */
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
  const pressableAfter = isIrreversible ? slowDoubleTapTime : doubleTapTime;
  const {fade, touchProps, isReady, dismiss} = useFadeAndDismiss(instanceId, pressableAfter);
  const [disabled, setDisabled] = useState(true);

  const titleText = ownText(title);
  const contentText = ownText(content);
  const tableText = serverText(table);
  const bodyText = serverText(body);

  const press = ({onPress}: PopupButton) => {
    if (dismiss()) onPress?.();
  };

  return (
    <PopupDismissContext value={dismiss}>
      <PopupButtonDisableContext value={{disabled, setDisabled}}>
        <Animated.View testID="popup" {...touchProps} style={[styles.layer, fade]}>
          <View style={styles.shade} />
          <View style={styles.centre}>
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
                // The others are ready once they have faded in.
                isReady={isReady || !isIrreversible}
                onPress={press}
              />
            </Dialog>
          </View>
        </Animated.View>
      </PopupButtonDisableContext>
    </PopupDismissContext>
  );
}
