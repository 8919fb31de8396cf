import type {ComponentProps} from 'react';
import {GestureDetector} from 'react-native-gesture-handler';

import {ScrollView} from '@/components/ScrollView';
import type {useDrawerOverlay} from '@/components/useDrawerOverlay';

type Props = ComponentProps<typeof ScrollView> & ReturnType<typeof useDrawerOverlay>['scrollViewProps'];

/** Scroll view inside a drawer. Dragging down scrolls to the top before it moves the drawer. */
export const DrawerScrollView = ({scrollGesture, ...props}: Props) => (
  <GestureDetector gesture={scrollGesture}>
    <ScrollView {...props} />
  </GestureDetector>
);
