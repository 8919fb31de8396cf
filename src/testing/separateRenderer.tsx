import {act} from '@testing-library/react-native';
import type {ElementType, ReactElement} from 'react';
import {create, type ReactTestRenderer} from 'react-test-renderer';

import {wrapper as Providers} from './providers';

/**
 * Renders an element while `callback` runs. Uses a separate renderer, because `render` would make `screen` query this
 * element.
 */
async function renderDuring(element: ReactElement, callback: (renderer: ReactTestRenderer) => unknown) {
  let renderer!: ReactTestRenderer;
  act(() => void (renderer = create(<Providers>{element}</Providers>)));
  try {
    await act(async () => void (await callback(renderer)));
  } finally {
    act(() => renderer.unmount());
  }
}

/** Renders a hook and passes its result to `callback`. */
export async function runWithHook<Result>(useHook: () => Result, callback: (result: Result) => unknown) {
  let result!: Result;
  const HookRenderer = () => {
    result = useHook();
    return null;
  };
  await renderDuring(<HookRenderer />, () => callback(result));
}

/** Renders an element and presses its first button of this type. */
export const renderAndPress = (element: ReactElement, button: ElementType) =>
  renderDuring(element, ({root}) => root.findAllByType(button)[0]!.props.onPress());
