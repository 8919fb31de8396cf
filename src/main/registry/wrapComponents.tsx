import {StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';

import {NavigationProvider} from '@/navigation';
import type {RegisteredComponent, ScreenProps} from '@/platform/navigation/types';
import {services, ServicesProvider} from '@/services/registry';
import {PersistenceGate, ScreenStore} from '@/store';

import {ScreenBoundary} from './ScreenBoundary';

export type Wrappable = RegisteredComponent & {
  /** Drawn without a gesture root of its own, which would take the touches around it. */
  DisableGestureHandler?: boolean;
};

const styles = StyleSheet.create({fill: {flex: 1}});

/** Every screen is an island: the navigation layer draws it alone, so each brings all providers along. */
export function wrapComponents(name: string, Component: Wrappable): RegisteredComponent {
  function WithProviders(inputs: ScreenProps) {
    return (
      <ScreenBoundary name={name} instanceId={inputs.instanceId}>
        <ScreenStore>
          <PersistenceGate>
            <ServicesProvider value={services}>
              <NavigationProvider value={inputs}>
                <Component {...inputs} />
              </NavigationProvider>
            </ServicesProvider>
          </PersistenceGate>
        </ScreenStore>
      </ScreenBoundary>
    );
  }

  // Fills the screen even around a banner, where touches are meant for what lies beneath.
  const WithGestureRoot = (inputs: ScreenProps) => (
    <GestureHandlerRootView style={styles.fill} pointerEvents="box-none">
      <WithProviders {...inputs} />
    </GestureHandlerRootView>
  );
  const wrapped = Component.DisableGestureHandler ? WithProviders : WithGestureRoot;
  return Object.assign(wrapped, {options: Component.options});
}
