/*
 * Keeps every route of a stack mounted as a layer that fills the same area, with later routes on
 * top. `StackNavigator` takes routes and options from React Navigation and works out whether each
 * one is a modal, is covered, or slides. `Scene` turns that into DOM attributes, focus handling,
 * and a transition.
 */
import {createNavigatorFactory, StackRouter, useNavigationBuilder} from '@react-navigation/native';
import type {NativeStackNavigationOptions, NativeStackNavigatorProps} from '@react-navigation/native-stack';
import {useState, type ReactNode} from 'react';

import {useRestoreFocus} from './focus.web';
import {TRANSITION_MS, useSlideTransition, type SlideOrigin} from './transitions.web';

/**
 * Replaces the native stack navigator in browsers. Animates screens, and hides covered ones from the keyboard and
 * screen readers.
 */
function StackNavigator({children, screenOptions}: NativeStackNavigatorProps) {
  const {state, descriptors, render} = useNavigationBuilder(StackRouter, {children, screenOptions});
  // The initializer runs only on the first render, so these keys stay fixed. Screens that were
  // there from the start appear without sliding, and later ones slide in.
  const [initialKeys] = useState(() => state.routes.map(route => route.key));

  const getSlideOrigin = (routeKey: string, {animation}: NativeStackNavigationOptions, isModal: boolean) => {
    // Without an origin, `useSlideTransition` skips the exit as well as the entrance.
    if (animation === 'none' || initialKeys.includes(routeKey)) return undefined;
    return isModal ? 'bottom' : 'side';
  };

  // With three routes and index 2, the first two are covered.
  return render(
    state.routes.map((route, index) => {
      const options: NativeStackNavigationOptions = descriptors[route.key]!.options;
      // A missing presentation counts as a card.
      const isModal = options.presentation !== undefined && options.presentation !== 'card';
      return (
        <Scene
          key={route.key}
          isModal={isModal}
          isCovered={index < state.index}
          slideOrigin={getSlideOrigin(route.key, options, isModal)}
        >
          {descriptors[route.key]!.render()}
        </Scene>
      );
    }),
  );
}

type SceneProps = {isModal: boolean; isCovered: boolean; slideOrigin?: SlideOrigin; children: ReactNode};

function Scene({isModal, isCovered, slideOrigin, children}: SceneProps) {
  // Focus handling and the slide share this one element.
  const scene = useRestoreFocus(isCovered);
  useSlideTransition(scene, slideOrigin);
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

/** Hides covered screens after the transition ends. */
const coveredStyle = {
  ...sceneStyle,
  visibility: 'hidden',
  transition: `visibility 0s ${TRANSITION_MS}ms`,
} as const;

export const createStackNavigator = createNavigatorFactory(StackNavigator);
