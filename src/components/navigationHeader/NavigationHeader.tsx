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
  componentId: string;
  /** Lets the level bar open the level-up popup. Set this in one tab only. */
  isPrimary?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/**
 * Header of a tab's root screen. Hidden tabs render its content later, so `children` must not contain effects that have
 * to run immediately.
 */
export function NavigationHeader({componentId, isPrimary = false, style, children}: Props) {
  const shouldRender = useShouldRender();
  return (
    <View style={[styles.header, style]}>
      <StatusBarBackground />
      {shouldRender && (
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
