import {StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';

import {NavigationProvider} from '@/navigation';
import type {RegisteredComponent, ScreenProps} from '@/platform/navigation/types';
import {services, ServicesProvider} from '@/services/registry';
import {PersistenceGate, ScreenStoreProvider} from '@/store';

import {ScreenBoundary} from './ScreenBoundary';

export type Wrappable = RegisteredComponent & {
  /**
   * Omits the full-screen `GestureHandlerRootView`, which would block touches on Android. Set this for overlays that
   * cover only part of the screen.
   */
  DisableGestureHandler?: boolean;
};

const styles = StyleSheet.create({screen: {flex: 1}, topBarComponent: {flexShrink: 1}});

/**
 * Wraps a component in an error boundary and all providers. Each screen needs its own providers, because screens have
 * no common parent component.
 */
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

  // The default style, `flex: 1`, would collapse top bar components to a height of 0 on iOS and Android.
  const WithGestureRoot = (inputs: ScreenProps) => (
    <GestureHandlerRootView style={inputs.instanceId ? styles.screen : styles.topBarComponent}>
      <WithProviders {...inputs} />
    </GestureHandlerRootView>
  );
  const wrapped = Component.DisableGestureHandler ? WithProviders : WithGestureRoot;
  return Object.assign(wrapped, {options: Component.options});
}
