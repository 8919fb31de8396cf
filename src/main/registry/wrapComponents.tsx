import {StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';

import {NavigationProvider} from '@/navigation';
import type {RegisteredComponent, ScreenProps} from '@/platform/navigation/types';
import {services, ServicesProvider} from '@/services/registry';
import {PersistenceGate, ScreenStoreProvider} from '@/store';

import {ScreenBoundary} from './ScreenBoundary';

export type Wrappable = RegisteredComponent & {
  /** Drawn without a gesture root around it: on Android that takes every touch within its bounds. */
  DisableGestureHandler?: boolean;
};

const styles = StyleSheet.create({screen: {flex: 1}, partOfTopBar: {flexShrink: 1}});

/** Every screen is an island: the navigation layer draws it alone, so each brings all providers along. */
export function wrapComponents(name: string, Component: Wrappable): RegisteredComponent {
  function WithProviders(inputs: ScreenProps) {
    return (
      <ScreenBoundary name={name} instanceId={inputs.instanceId}>
        <ScreenStoreProvider>
          <PersistenceGate>
            <ServicesProvider value={services}>
              <NavigationProvider value={inputs}>
                <Component {...inputs} />
              </NavigationProvider>
            </ServicesProvider>
          </PersistenceGate>
        </ScreenStoreProvider>
      </ScreenBoundary>
    );
  }

  // Without a style of its own it would be flexible, and what stands in a bar then loses its height on phones.
  const WithGestureRoot = (inputs: ScreenProps) => (
    <GestureHandlerRootView style={inputs.instanceId ? styles.screen : styles.partOfTopBar}>
      <WithProviders {...inputs} />
    </GestureHandlerRootView>
  );
  const wrapped = Component.DisableGestureHandler ? WithProviders : WithGestureRoot;
  return Object.assign(wrapped, {options: Component.options});
}
