import type {ReactNode} from 'react';
import {View} from 'react-native';

import {Text} from '@/components';

import {styles} from './gallery.styles';

type Props = {
  name: string;
  /** Uses the full width of the screen, for example for headers. */
  isWide?: boolean;
  isRow?: boolean;
  children: ReactNode;
};

export const Example = ({name, isWide = false, isRow = false, children}: Props) => (
  <View style={styles.example}>
    <Text style={styles.caption}>{name}</Text>
    <View style={[!isWide && styles.inset, isRow && styles.row]}>{children}</View>
  </View>
);
