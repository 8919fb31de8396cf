/*
 * Renders one navigator screen per tab name in the route's params, each with its own stack, and
 * replaces the library's tab bar with `TabBar`. Selection lives in the navigator's state, which
 * both the bar and the tabs read.
 */
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {useNavigationState} from '@react-navigation/native';

import {VisibilityProvider} from '../visibility';
import {useOptions} from './instances';
import {Layer} from './Layer';
import {Stack} from './Stack';
import {TabBar} from './TabBar';
import {asTree, type Route} from './tree';

const Navigator = createBottomTabNavigator();

function Tab({route}: {route: {key: string; name: string}}) {
  // The selector returns a boolean, so a tab re-renders when it gains or loses selection, not on
  // each navigation inside another tab.
  const isSelected = useNavigationState(({routes, index}) => routes[index]?.key === route.key);
  return (
    <Layer isCovered={!isSelected} isHidden={!isSelected}>
      <VisibilityProvider isShown={isSelected} tab={route.name}>
        <Stack />
      </VisibilityProvider>
    </Layer>
  );
}

/**
 * `lazy: false` mounts the stacks of unselected tabs immediately.
 */
export function Tabs({route}: {route: Pick<Route, 'key' | 'params'>}) {
  const {backgroundColor} = useOptions(route.key).layout;
  return (
    <Navigator.Navigator
      backBehavior="none"
      screenOptions={{headerShown: false, animation: 'none', lazy: false, sceneStyle: {backgroundColor}}}
      tabBar={({state}) => <TabBar tabs={asTree(state)} tabsKey={route.key} />}
    >
      {route.params?.tabs?.map(name => (
        <Navigator.Screen key={name} name={name} component={Tab} />
      ))}
    </Navigator.Navigator>
  );
}
