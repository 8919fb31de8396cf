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

/** Renders a hook and passes its result to `call`. */
export async function runOperation<Operation>(
  useHook: () => Operation,
  call: (operation: Operation) => unknown,
) {
  let operation!: Operation;
  const HookRenderer = () => {
    operation = useHook();
    return null;
  };
  await renderDuring(<HookRenderer />, () => call(operation));
}

/** Renders a row of a contest and presses its first button of this type. */
export const pressInRow = (row: ReactElement, button: ElementType) =>
  renderDuring(row, ({root}) => root.findAllByType(button)[0]!.props.onPress());
