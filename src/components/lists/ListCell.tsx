import {createContext, useContext, type ComponentPropsWithRef, type ReactNode} from 'react';
import {View} from 'react-native';

import {VisibilityGroup, VisibilityGroupItem} from '@/platform/visibility';

export const VisibleRowsContext = createContext(new VisibilityGroup());
const RowIndexContext = createContext(0);

type Props = ComponentPropsWithRef<typeof View> & {index: number};

/** Row of a `LongList`. Provides the row's index and visibility to its content. */
export const ListCell = ({index, ...viewProps}: Props) => (
  <RowIndexContext value={index}>
    <VisibilityGroupItem group={useContext(VisibleRowsContext)} index={index}>
      <View {...viewProps} role="listitem" />
    </VisibilityGroupItem>
  </RowIndexContext>
);

/** Re-renders its content when the row's index changes. FlashList only re-renders rows whose data changes. */
export const WithRowIndex = ({children}: {children: (index: number) => ReactNode}) =>
  children(useContext(RowIndexContext));
