import {StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';

import {NavigationProvider} from '@/navigation';
import type {RegisteredComponent, ScreenProps} from '@/platform/navigation/types';
import {services, ServicesProvider} from '@/services/registry';
import {PersistenceGate, ScreenStoreProvider} from '@/store';

import {ScreenBoundary} from './ScreenBoundary';

export type Wrappable = RegisteredComponent & {
  /**
   * Renders the component without a full-screen `GestureHandlerRootView`. Set this for overlays that cover only a part
   * of the screen, because on Android that view would block touches on the rest of the screen.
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

  // Top bar components need a custom style. With the default style, `flex: 1`, their height would be 0 on iOS and
  // Android.
  const WithGestureRoot = (inputs: ScreenProps) => (
    <GestureHandlerRootView style={inputs.instanceId ? styles.screen : styles.topBarComponent}>
      <WithProviders {...inputs} />
    </GestureHandlerRootView>
  );
  const wrapped = Component.DisableGestureHandler ? WithProviders : WithGestureRoot;
  return Object.assign(wrapped, {options: Component.options});
}
