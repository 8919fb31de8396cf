import type {ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';

import {ProductSelect} from '@/components/ProductSelect';
import {TabBarBorder} from '@/components/tabs/TabBarBorder';
import {useShouldRender} from '@/platform/navigation/useShouldRender';

import {GlobalLevelBar} from './GlobalLevelBar';
import {styles} from './navigationHeader.styles';
import {StatusBarBackground} from './StatusBarBackground';
import {TitleBar} from './TitleBar';

type Props = {
  /** The screen that it heads. */
  componentId: string;
  /** Only one of the tabs celebrates a new level. */
  isPrimary?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/**
 * Heads the first screen of each tab: the player, the balance, the level, then what the screen adds. Of the tabs that
 * nobody looks at yet, all this is drawn later: what they do from the start stands outside.
 */
export function NavigationHeader({componentId, isPrimary = false, style, children}: Props) {
  const isDue = useShouldRender();
  return (
    <View style={[styles.header, style]}>
      <StatusBarBackground />
      {isDue && (
        <>
          <ProductSelect overrides={{global: <></>}}>
            <TitleBar parentComponentId={componentId} />
            <GlobalLevelBar parentComponentId={componentId} isPrimary={isPrimary} />
          </ProductSelect>
          {children}
          <TabBarBorder />
        </>
      )}
    </View>
  );
}
