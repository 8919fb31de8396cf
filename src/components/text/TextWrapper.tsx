/*
 * Picks one text source, splits it into runs and renders them inside a single outer text. Plain
 * runs become bare strings, and the others become nested texts whose style depends on their kind.
 * A run is pressable only if `getTextRunAction` returns an action for it, which may use the
 * handlers from the props or the dismiss function of a surrounding popup.
 */
import {useContext, useMemo} from 'react';
import {StyleSheet, type StyleProp, type TextProps, type TextStyle} from 'react-native';

import {PopupDismissContext} from '@/components/popup/contexts';
import {Text} from '@/components/Text';
import {t, type TranslationKey, type TranslationValues} from '@/i18n';

import {parseMarkup, type TextRun} from './markup';
import {PressableText} from './PressableText';
import {getTextRunAction, type TextHandlers} from './getTextRunAction';

type Props = TextHandlers &
  Omit<TextProps, 'children' | 'onPress' | 'style'> & {
    /** Takes precedence over `i18nKey`. */
    overrideText?: string;
    i18nKey?: TranslationKey;
    /**
     * Only used with `i18nKey`. Keep the object stable between renders, because a new one makes
     * the text be translated and parsed again.
     */
    additionalOptions?: TranslationValues;
    /** Text with markup, or the result of `parseMarkup`. */
    children?: string | TextRun[];
    textStyle?: StyleProp<TextStyle>;
    /**
     * Applied after `textStyle`, so it wins where both set the same property.
     */
    style?: StyleProp<TextStyle>;
    urlStyle?: StyleProp<TextStyle>;
    phoneStyle?: StyleProp<TextStyle>;
    emailStyle?: StyleProp<TextStyle>;
    italicsStyle?: StyleProp<TextStyle>;
    alternateStyle?: StyleProp<TextStyle>;
    boldStyle?: StyleProp<TextStyle>;
    /** Lets the button around the text handle all taps, including taps on links. */
    interceptTouch?: boolean;
  };

/** Text with inline markup for links and styles. See `markup.ts`. */
export function TextWrapper({
  overrideText,
  i18nKey,
  additionalOptions,
  children = '',
  textStyle,
  style,
  urlStyle,
  phoneStyle,
  emailStyle,
  italicsStyle,
  alternateStyle,
  boldStyle,
  onPress,
  dismiss,
  interceptTouch = false,
  ...textProps
}: Props) {
  const dismissPopup = useContext(PopupDismissContext);
  // An explicit `dismiss` replaces the popup's own, but `isInPopup` still depends on the context
  // alone.
  const handlers = {onPress, dismiss: dismiss ?? dismissPopup, isInPopup: Boolean(dismissPopup)};
  const runs = useMemo(() => {
    // Uses `||` rather than `??` so that an empty override falls back to the key or the children.
    const text = overrideText || (i18nKey ? t(i18nKey, additionalOptions) : children);
    return typeof text === 'string' ? parseMarkup(text) : text;
  }, [overrideText, i18nKey, additionalOptions, children]);

  const runStyles = {
    plain: undefined,
    link: urlStyle,
    support: urlStyle,
    gaming: urlStyle,
    settings: urlStyle,
    phone: phoneStyle,
    email: emailStyle,
    italics: italicsStyle,
    alternate: alternateStyle,
    bold: boldStyle,
  };

  return (
    <Text {...textProps} style={[textStyle, style, interceptTouch && styles.passTouchesThrough]}>
      {runs.map((run, index) => {
        // A bare string inherits the style of the outer text.
        if (run.kind === 'plain') return run.text;
        // Without an action, `PressableText` renders normal text but keeps the run's style.
        const action = interceptTouch ? undefined : getTextRunAction(run, handlers);
        return (
          <PressableText key={index} style={runStyles[run.kind]} onPress={action}>
            {run.text}
          </PressableText>
        );
      })}
    </Text>
  );
}

const styles = StyleSheet.create({passTouchesThrough: {pointerEvents: 'none'}});
