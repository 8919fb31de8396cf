import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {useNavigationState} from '@react-navigation/native';
import {useDeferredValue} from 'react';

import {Layer} from './Layer';
import {Stack} from './Stack';
import {TabBar} from './TabBar';
import {asTree, type Route} from './tree';

const Navigator = createBottomTabNavigator();

function Tab({route}: {route: {key: string}}) {
  const isShown = useNavigationState(({routes, index}) => routes[index].key === route.key);
  return (
    <Layer isCovered={!isShown} isHidden={!isShown}>
      <Stack />
    </Layer>
  );
}

export function Tabs({route}: {route: Pick<Route, 'key' | 'params'>}) {
  // The shown tab is drawn first; the others follow right away, without being opened.
  const isFirstDrawn = useDeferredValue(true, false);

  return (
    <Navigator.Navigator
      backBehavior="none"
      screenOptions={{headerShown: false, animation: 'none', lazy: !isFirstDrawn}}
      tabBar={({state}) => <TabBar tabs={asTree(state)} tabsKey={route.key} />}
    >
      {route.params?.tabs?.map(name => (
        <Navigator.Screen key={name} name={name} component={Tab} />
      ))}
    </Navigator.Navigator>
  );
}
