/*
 * Renders a screen's top bar from its options: back button and left buttons, a centered title, and
 * right buttons. The title and the buttons are registered components looked up by name. A back
 * press goes out as an event, as a `pop` command, or as both, depending on the options.
 */
import {memo, useState} from 'react';
import {StyleSheet, useColorScheme, View, type ColorValue} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import Svg, {Path} from 'react-native-svg';

import {useRerenderOnResize} from '../dimensions';
import {Touchable} from '../touchable';
import {navigation} from './commands';
import {emit} from './events';
import {useOptions} from './instances';
import {getComponent} from './registry';
import {topBarHeight} from './sizes';
import type {TopBarButton, TopBarComponent} from './types';

type Props = {screenKey: string; componentId: string; canGoBack: boolean};

export function TopBar({screenKey, componentId, canGoBack}: Props) {
  const {
    visible = true,
    title,
    background,
    backButton,
    leftButtons,
    rightButtons,
  } = useOptions(screenKey).topBar;
  // The color scheme can also be null, which selects the dark background.
  const appearance = useColorScheme() === 'light' ? 'light' : 'dark';
  const {top} = useSafeAreaInsets();
  if (!visible) return null;

  // With a button ID and `popOnPress: false`, the screen only receives the event and decides
  // itself whether to close. Without an ID there is no event, just the pop. The event comes first,
  // and `pop` changes the tree asynchronously, so listeners run while the screen is still open.
  const goBack = () => {
    const {id: buttonId, popOnPress = true} = backButton;
    if (buttonId) emit('topBarButtonPressed', {componentId, instanceId: screenKey, buttonId});
    // The screen may already have closed, for example after a double tap.
    if (popOnPress) navigation.pop(screenKey).catch(() => {});
  };

  // Both sides are rendered even when they are empty, because the title would move off center
  // without them. The title's key is its component name, so a different name mounts a new item.
  return (
    <View style={{paddingTop: top, backgroundColor: background?.color[appearance]}}>
      <View style={styles.bar}>
        <View style={styles.side}>
          {canGoBack && backButton.visible !== false && (
            <BackButton color={backButton.color} onPress={goBack} />
          )}
          <Buttons buttons={leftButtons} />
        </View>
        {title && <TopBarItem key={title.component.name} component={title.component} />}
        <View style={[styles.side, styles.right]}>
          <Buttons buttons={rightButtons} />
        </View>
      </View>
    </View>
  );
}

function BackButton({color = 'white', onPress}: {color?: ColorValue; onPress: () => void}) {
  return (
    <Touchable role="button" aria-label="Back" style={styles.back} onPress={onPress}>
      {({pressed}) => (
        <Svg width={24} height={24} fill="none" opacity={pressed ? 0.5 : 1}>
          <Path
            d="M15 5l-7 7 7 7"
            stroke={color}
            strokeWidth={2.5}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      )}
    </Touchable>
  );
}

const Buttons = ({buttons = []}: {buttons?: TopBarButton[]}) =>
  buttons.map(({id, component}) => (
    <View key={id} style={styles.button}>
      <TopBarItem component={component} />
    </View>
  ));

/** Memoized because the top bar re-renders when any option of any screen changes. */
const TopBarItem = memo(({component: {id, name, inputs}}: {component: TopBarComponent}) => {
  // `memo` skips parent renders when the props are unchanged, so the item has to listen for
  // resizes itself.
  useRerenderOnResize();
  // The lookup runs once per mount. A different component type on a later render would make React
  // remount the component and lose its state. The initializer function is also needed because
  // React would call a component passed directly to `useState`.
  const [Component] = useState(() => getComponent(name));
  return (
    <View style={styles.component}>
      <Component {...inputs} componentId={id ?? name} />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {height: topBarHeight, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8},
  // Both sides have the same width, which centers the title.
  side: {flexGrow: 1, flexBasis: 0, minWidth: 40, flexDirection: 'row', alignItems: 'center'},
  right: {justifyContent: 'flex-end'},
  back: {padding: 8},
  button: {marginHorizontal: 8},
  component: {flexShrink: 1},
});
