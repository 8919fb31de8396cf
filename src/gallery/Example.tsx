import type {ReactNode} from 'react';
import {View} from 'react-native';

import {Text} from '@/components';

import {styles} from './gallery.styles';

type Props = {
  /** The caption, such as the name of the component or its state. */
  name: string;
  /** Uses the full width of the screen, for example for headers. */
  isWide?: boolean;
  /** Places the children in a row instead of a column. */
  isRow?: boolean;
  children: ReactNode;
};

export const Example = ({name, isWide = false, isRow = false, children}: Props) => (
  <View style={styles.example}>
    <Text style={styles.caption}>{name}</Text>
    <View style={[!isWide && styles.inset, isRow && styles.row]}>{children}</View>
  </View>
);
