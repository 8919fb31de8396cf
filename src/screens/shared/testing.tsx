import {act, renderHook} from '@testing-library/react-native';

import {startSandbox, type Sandbox} from '../../../sandbox/server';

import {navigation} from '@/platform/navigation';
import type {RootLayout} from '@/platform/navigation/types';
import {networkingService} from '@/services/networking';
import {wrapper} from '@/services/testing/providers';
import {resetAllStateAction, store} from '@/store';

const vendors = globalThis.__sandbox!;

const screensOf = (root: RootLayout) =>
  'stack' in root ? root.stack.children.map(({name}) => name) : ['tabs'];

/** A backend of its own for a test file, and a device that is as new before each test. */
export function prepareBackend() {
  let sandbox: Sandbox;
  const setRoot = jest.spyOn(navigation, 'setRoot').mockResolvedValue();

  beforeAll(async () => {
    sandbox = await startSandbox();
    networkingService.setBaseURL({url: `${sandbox.url}/production`});
  });
  afterAll(() => sandbox.close());
  beforeEach(() => {
    sandbox.control.reset();
    vendors.reset();
    setRoot.mockClear();
    store.dispatch(resetAllStateAction());
  });

  return {
    control: () => sandbox.control,
    world: () => sandbox.world,
    sent: (method: string, path: string) => sandbox.control.seen(method, path).map(({body}) => body),
    /** The screens of each root that was set, from the lowest to the one on top. */
    roots: () => setRoot.mock.calls.map(([root]) => screensOf(root)),
    /** Runs one call of an operation as a screen would. */
    async run<Operation, Result>(useOperation: () => Operation, call: (operation: Operation) => Result) {
      const {result, unmount} = renderHook(useOperation, {wrapper});
      const outcome = await act(async () => call(result.current));
      unmount();
      return outcome;
    },
  };
}
