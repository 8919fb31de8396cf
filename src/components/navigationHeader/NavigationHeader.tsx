import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {SafeAreaView} from 'react-native-safe-area-context';

import {ProductSelect} from '@/components/ProductSelect';
import {TabBarBorder} from '@/components/tabs/TabBarBorder';

import {GlobalLevelBar} from './GlobalLevelBar';
import {themedStyles} from './navigationHeader.styles';
import {TitleBar} from './TitleBar';

type Props = {
  /** The screen that it heads. */
  componentId: string;
  /** Only one of the tabs celebrates a new level. */
  isPrimary?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Heads the first screen of each tab: the player, the balance, the level, then what the screen adds. */
export const NavigationHeader = ({componentId, isPrimary = false, style, children}: Props) => (
  <SafeAreaView edges={['top', 'left', 'right']} style={[themedStyles.styles.header, style]}>
    <ProductSelect overrides={{global: <></>}}>
      <TitleBar parentComponentId={componentId} />
      <GlobalLevelBar parentComponentId={componentId} isPrimary={isPrimary} />
    </ProductSelect>
    {children}
    <TabBarBorder />
  </SafeAreaView>
);
