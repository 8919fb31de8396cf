import {createNavigatorFactory, StackRouter, useNavigationBuilder} from '@react-navigation/native';
import type {NativeStackNavigationOptions, NativeStackNavigatorProps} from '@react-navigation/native-stack';
import {useState, type ReactNode} from 'react';

import {useRestoreFocus} from './focus.web';
import {TRANSITION_MS, useEntrance, type Entrance} from './transitions.web';

/** The native stack's stand-in for browsers, which moves its screens and takes covered ones out of reach. */
function StackNavigator({children, screenOptions}: NativeStackNavigatorProps) {
  const {state, descriptors, render} = useNavigationBuilder(StackRouter, {children, screenOptions});
  const [firstKeys] = useState(() => state.routes.map(route => route.key));

  return render(
    state.routes.map((route, index) => {
      const {animation, presentation}: NativeStackNavigationOptions = descriptors[route.key]!.options;
      const isModal = presentation !== undefined && presentation !== 'card';
      const isStill = animation === 'none' || firstKeys.includes(route.key);
      return (
        <Scene
          key={route.key}
          isModal={isModal}
          isCovered={index < state.index}
          entrance={isStill ? undefined : isModal ? 'fromBelow' : 'fromTheSide'}
        >
          {descriptors[route.key]!.render()}
        </Scene>
      );
    }),
  );
}

type SceneProps = {isModal: boolean; isCovered: boolean; entrance?: Entrance; children: ReactNode};

function Scene({isModal, isCovered, entrance, children}: SceneProps) {
  const scene = useRestoreFocus(isCovered);
  useEntrance(scene, entrance);
  return (
    <div
      ref={scene}
      role={isModal ? 'dialog' : undefined}
      aria-modal={isModal || undefined}
      inert={isCovered}
      aria-hidden={isCovered}
      tabIndex={-1}
      style={isCovered ? coveredStyle : sceneStyle}
    >
      {children}
    </div>
  );
}

const sceneStyle = {
  position: 'absolute',
  inset: 0,
  display: 'flex',
  flexDirection: 'column',
  overflow: 'hidden',
  outline: 'none',
} as const;

/** Stays in sight until the screen above has arrived. */
const coveredStyle = {
  ...sceneStyle,
  visibility: 'hidden',
  transition: `visibility 0s ${TRANSITION_MS}ms`,
} as const;

export const createStackNavigator = createNavigatorFactory(StackNavigator);
