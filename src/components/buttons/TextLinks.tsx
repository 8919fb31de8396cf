/*
 * Provides two text links. The standalone one puts styled text inside `PressableOpacity` and so
 * gets its press guards and fading, while the one for running text hands all its props to
 * `PressableText`.
 */
import type {ReactNode} from 'react';
import type {StyleProp, TextStyle} from 'react-native';

import {Text} from '@/components/Text';
import {PressableText} from '@/components/text/PressableText';
import {createThemedStyles, Typography} from '@/theme';
import {mergeStyleProps} from '@/utils/styles';

import {PressableOpacity, type PressableOpacityProps} from './PressableOpacity';

const {styles} = createThemedStyles({
  base: {
    area: {alignItems: 'center', justifyContent: 'center'},
    link: {...Typography.TEXT_LINK, textAlign: 'center'},
  },
});

type Props = {onPress?: () => void; style?: StyleProp<TextStyle>; children: ReactNode};

/**
 * The caller's style goes to the text, while the pressable area keeps its own centered layout.
 */
export function TextLink({
  style,
  children,
  ...pressProps
}: Props & Pick<PressableOpacityProps, 'countsDoubleTapOnce'>) {
  return (
    <PressableOpacity {...pressProps} style={styles.area}>
      <Text style={mergeStyleProps<TextStyle>(styles.link, style)}>{children}</Text>
    </PressableOpacity>
  );
}

/** Link inside a sentence. Inherits the sentence's text style. */
export const InlineTextButton = (props: Props) => <PressableText {...props} />;
