import {StyleSheet, type TextProps} from 'react-native';

import {Text} from '@/components/Text';

import {getEnterKeyProps} from './getEnterKeyProps';

type Props = Pick<TextProps, 'style' | 'children'> & {onPress?: () => void};

/** A stretch of a text, which is a link when it does something. */
export const PressableText = ({onPress, style, ...props}: Props) =>
  onPress ? (
    <Text
      {...props}
      role="link"
      onPress={onPress}
      {...getEnterKeyProps(onPress)}
      // Not everybody can tell it by its colour.
      style={[styles.link, style]}
    />
  ) : (
    <Text {...props} style={style} />
  );

const styles = StyleSheet.create({link: {textDecorationLine: 'underline'}});
