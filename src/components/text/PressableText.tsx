import {StyleSheet, type TextProps} from 'react-native';

import {Text} from '@/components/Text';

import {getEnterKeyProps} from './getEnterKeyProps';

type Props = Pick<TextProps, 'style' | 'children'> & {onPress?: () => void};

/** Text that becomes a link if `onPress` is set. */
export function PressableText({onPress, style, ...props}: Props) {
  if (!onPress) return <Text {...props} style={style} />;
  return (
    <Text
      {...props}
      role="link"
      onPress={onPress}
      {...getEnterKeyProps(onPress)}
      style={[styles.link, style]}
    />
  );
}

const styles = StyleSheet.create({
  // Underlines links, because color-blind players may not recognize their color.
  link: {textDecorationLine: 'underline'},
});
