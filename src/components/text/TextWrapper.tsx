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
    /** Shown instead of the key's text. */
    overrideText?: string;
    i18nKey?: TranslationKey;
    additionalOptions?: TranslationValues;
    /** A text, or the runs that its owner has cut it into. */
    children?: string | TextRun[];
    textStyle?: StyleProp<TextStyle>;
    style?: StyleProp<TextStyle>;
    urlStyle?: StyleProp<TextStyle>;
    phoneStyle?: StyleProp<TextStyle>;
    emailStyle?: StyleProp<TextStyle>;
    italicsStyle?: StyleProp<TextStyle>;
    alternateStyle?: StyleProp<TextStyle>;
    boldStyle?: StyleProp<TextStyle>;
    /** Leaves every touch to what lies beneath; nothing in the text can be tapped. */
    interceptTouch?: boolean;
  };

/** A text with inline markup: links, ways to reach support, and runs that its owner gives a look of their own. */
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
  const runs = useMemo(() => {
    const text = overrideText || (i18nKey ? t(i18nKey, additionalOptions) : children);
    return typeof text === 'string' ? parseMarkup(text) : text;
  }, [overrideText, i18nKey, additionalOptions, children]);

  const looks = {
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
    <Text {...textProps} style={[textStyle, style, interceptTouch && styles.untouchable]}>
      {runs.map((run, index) => {
        if (run.kind === 'plain') return run.text;
        const action = interceptTouch ? undefined : getTextRunAction(run, {onPress, dismiss, dismissPopup});
        return (
          <PressableText key={index} style={looks[run.kind]} onPress={action}>
            {run.text}
          </PressableText>
        );
      })}
    </Text>
  );
}

const styles = StyleSheet.create({untouchable: {pointerEvents: 'none'}});
