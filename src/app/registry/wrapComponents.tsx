import type {ComponentType} from 'react';
import {StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {Provider} from 'react-redux';

import {NavigationProvider} from '@/app/navigation/useNavigation';
import type {RegisteredComponent, ScreenProps} from '@/platform/navigation/types';
import {services, ServicesProvider} from '@/services/registry';
import {PersistenceGate, store} from '@/store';

import {ScreenBoundary} from './ScreenBoundary';

export type NamedComponent = RegisteredComponent & {
  screenName: string;
  /** Drawn without a gesture root of its own, which would take the touches around it. */
  DisableGestureHandler?: boolean;
};

const styles = StyleSheet.create({fill: {flex: 1}});

/** Every screen is an island: the navigation layer draws it alone, so each brings all providers along. */
export function wrapComponents(Component: NamedComponent): ComponentType<ScreenProps> {
  function WithProviders(inputs: ScreenProps) {
    return (
      <ScreenBoundary name={Component.screenName} instanceId={inputs.instanceId}>
        <Provider store={store}>
          <PersistenceGate>
            <ServicesProvider value={services}>
              <NavigationProvider value={inputs}>
                <Component {...inputs} />
              </NavigationProvider>
            </ServicesProvider>
          </PersistenceGate>
        </Provider>
      </ScreenBoundary>
    );
  }
  if (Component.DisableGestureHandler) return WithProviders;

  // Fills the screen even around a banner, where touches are meant for what lies beneath.
  return function WithGestureRoot(inputs: ScreenProps) {
    return (
      <GestureHandlerRootView style={styles.fill} pointerEvents="box-none">
        <WithProviders {...inputs} />
      </GestureHandlerRootView>
    );
  };
}
