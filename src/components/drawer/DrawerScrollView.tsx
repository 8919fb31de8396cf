import type {ComponentProps} from 'react';
import {GestureDetector} from 'react-native-gesture-handler';

import {ScrollView} from '@/components/ScrollView';
import type {useDrawerOverlay} from '@/components/useDrawerOverlay';

type Props = ComponentProps<typeof ScrollView> & ReturnType<typeof useDrawerOverlay>['scrollViewProps'];

/** What may be longer than its drawer. A finger that moves down scrolls back first, and then moves the drawer. */
export const DrawerScrollView = ({scrollGesture, ...props}: Props) => (
  <GestureDetector gesture={scrollGesture}>
    <ScrollView {...props} />
  </GestureDetector>
);
