import {StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';

import {NavigationProvider} from '@/navigation';
import type {RegisteredComponent, ScreenProps} from '@/platform/navigation/types';
import {services, ServicesProvider} from '@/services/registry';
import {PersistenceGate, ScreenStoreProvider} from '@/store';

import {ScreenBoundary} from './ScreenBoundary';

export type Wrappable = RegisteredComponent & {
  /**
   * Set this to render the component without a `GestureHandlerRootView`. On Android, that view receives every touch
   * within its bounds, even in empty areas.
   */
  DisableGestureHandler?: boolean;
};

const styles = StyleSheet.create({screen: {flex: 1}, topBarComponent: {flexShrink: 1}});

/** Wraps a component in an error boundary and all providers. Screens don't share a parent that could provide them. */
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

  // Replaces the default style, `flex: 1`, with which top bar components have no height on iOS and Android.
  const WithGestureRoot = (inputs: ScreenProps) => (
    <GestureHandlerRootView style={inputs.instanceId ? styles.screen : styles.topBarComponent}>
      <WithProviders {...inputs} />
    </GestureHandlerRootView>
  );
  const wrapped = Component.DisableGestureHandler ? WithProviders : WithGestureRoot;
  return Object.assign(wrapped, {options: Component.options});
}
