import {Image, StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {Touchable} from '../touchable';
import {changeTree} from './container';
import {useOptions} from './instances';
import {tabBarHeight} from './sizes';
import {getScreens, withTabSelected, type Route, type Tree} from './tree';

/** The square that a picture without insets fills. */
const ICON_SPACE = 75;

export function TabBar({tabs: {routes, index = 0}, tabsKey}: {tabs: Tree; tabsKey: string}) {
  const {bottom} = useSafeAreaInsets();
  const {visible = true, backgroundColor} = useOptions(getScreens(routes[index]).at(-1)?.key).bottomTabs;
  if (!visible) return null;

  return (
    <View role="tablist" style={[styles.bar, {paddingBottom: bottom, backgroundColor}]}>
      {routes.map((tab, position) => (
        <TabButton
          key={tab.key}
          tab={tab}
          isSelected={position === index}
          onPress={() => void changeTree(tree => withTabSelected(tree, tabsKey, position))}
        />
      ))}
    </View>
  );
}

function TabButton({tab, isSelected, onPress}: {tab: Route; isSelected: boolean; onPress: () => void}) {
  const {text, icon, iconInsets, badge, badgeColor, fontFamily, fontSize, ...colors} = useOptions(
    getScreens(tab)[0]?.key,
  ).bottomTab;
  const {top = 25, right = 25, bottom = 25, left = 25} = iconInsets ?? {};
  const size = {width: ICON_SPACE - left - right, height: ICON_SPACE - top - bottom};

  return (
    <Touchable role="tab" aria-selected={isSelected} style={styles.tab} onPress={onPress}>
      <View>
        {icon && (
          <Image
            source={icon}
            resizeMode="contain"
            tintColor={isSelected ? colors.selectedIconColor : colors.iconColor}
            style={size}
          />
        )}
        {badge ? (
          <View style={[styles.badge, {start: 0.6 * size.width, backgroundColor: badgeColor}]}>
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

const styles = StyleSheet.create({
  // Screens end above it.
  bar: {position: 'absolute', bottom: 0, start: 0, end: 0, flexDirection: 'row'},
  tab: {flex: 1, height: tabBarHeight, alignItems: 'center', justifyContent: 'center', gap: 3},
  badge: {
    position: 'absolute',
    top: -5,
    minWidth: 17,
    height: 17,
    borderRadius: 9,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badgeText: {color: 'white', fontSize: 11, lineHeight: 13},
});
