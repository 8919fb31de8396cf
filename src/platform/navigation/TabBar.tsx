/*
 * Draws the row of tab buttons over the bottom edge of the app. The bar keeps no state: the
 * selected tab comes from the navigation tree, and a press queues a tree change, so the highlight
 * moves only once the new tree renders. Bar options come from the top screen of the selected tab,
 * button options from the first screen of each tab.
 */
import {Image, StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {Touchable} from '../touchable';
import {changeTree} from './container';
import {useOptions} from './instances';
import {tabBarHeight} from './sizes';
import {getScreens, type Route, type Tree} from './tree';
import {selectTab} from './treeUpdates';

/** Width and height of a tab icon, in points. */
const ICON_SIZE = 25;

export function TabBar({tabs: {routes, index = 0}, tabsKey}: {tabs: Tree; tabsKey: string}) {
  const {bottom} = useSafeAreaInsets();
  const visibleScreen = getScreens(routes[index]).at(-1);
  // A screen pushed inside a tab can hide or recolor the bar with its own options, and the bar
  // returns when that screen closes. An unset `visible` counts as shown.
  const {visible = true, backgroundColor} = useOptions(visibleScreen?.key).bottomTabs;
  if (!visible) return null;

  return (
    <View role="tablist" style={[styles.bar, {paddingBottom: bottom, backgroundColor}]}>
      {routes.map((tab, position) => (
        <TabButton
          key={tab.key}
          tab={tab}
          isSelected={position === index}
          onPress={() => void changeTree(tree => selectTab(tree, tabsKey, position))}
        />
      ))}
    </View>
  );
}

function TabButton({tab, isSelected, onPress}: {tab: Route; isSelected: boolean; onPress: () => void}) {
  // Reading the first screen instead of the top one keeps the label, icon and badge unchanged
  // while other screens are pushed in this tab.
  const [firstScreen] = getScreens(tab);
  const {text, icon, badge, badgeColor, fontFamily, fontSize, ...colors} = useOptions(
    firstScreen?.key,
  ).bottomTab;

  return (
    <Touchable role="tab" aria-selected={isSelected} style={styles.tab} onPress={onPress}>
      <View>
        {icon && (
          <Image
            source={icon}
            resizeMode="contain"
            tintColor={isSelected ? colors.selectedIconColor : colors.iconColor}
            style={styles.icon}
          />
        )}
        {badge ? (
          <View style={[styles.badge, {backgroundColor: badgeColor}]}>
            <Text allowFontScaling={false} style={[styles.badgeText, {fontFamily}]}>
              {badge}
            </Text>
          </View>
        ) : null}
      </View>
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={{fontFamily, fontSize, color: isSelected ? colors.selectedTextColor : colors.textColor}}
      >
        {text}
      </Text>
    </Touchable>
  );
}

/**
 * The badge starts at 0.6 * 25 = 15 points, so it covers the last 10 points of the icon's width.
 * Its radius of 9 exceeds half the height of 17, which makes short badges circles and longer ones
 * pills.
 */
const styles = StyleSheet.create({
  // `ScreenHost` leaves space for the bar below the screens.
  bar: {position: 'absolute', bottom: 0, start: 0, end: 0, flexDirection: 'row'},
  tab: {flex: 1, height: tabBarHeight, alignItems: 'center', justifyContent: 'center', gap: 3},
  icon: {width: ICON_SIZE, height: ICON_SIZE},
  badge: {
    position: 'absolute',
    top: -5,
    start: 0.6 * ICON_SIZE,
    minWidth: 17,
    height: 17,
    borderRadius: 9,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badgeText: {color: 'white', fontSize: 11, lineHeight: 13},
});
