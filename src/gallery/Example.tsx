import type {ReactNode} from 'react';
import {View} from 'react-native';

import {Text} from '@/components';

import {styles} from './gallery.styles';

type Props = {
  /** The state that it shows. */
  name: string;
  /** Reaches the edges of the screen, as headers do. */
  isWide?: boolean;
  isRow?: boolean;
  children: ReactNode;
};

export const Example = ({name, isWide = false, isRow = false, children}: Props) => (
  <View style={styles.specimen}>
    <Text style={styles.caption}>{name}</Text>
    <View style={[!isWide && styles.inset, isRow && styles.row]}>{children}</View>
  </View>
);
