import {configure} from '@testing-library/react-native';
import {createElement} from 'react';
import {act, create, type ReactTestRenderer} from 'react-test-renderer';

// A busy machine may need long for what takes a moment, and live events wait a random time.
configure({asyncUtilTimeout: 10_000});

// What is waited for fails until it holds, and each failure would take seconds to print all that hangs on an element.
let renderer: ReactTestRenderer | undefined;
act(() => void (renderer = create(createElement('Element'))));
Object.assign(Object.getPrototypeOf(renderer!.root), {
  toJSON(this: ReactTestRenderer['root']) {
    return {type: this.type, props: Object.keys(this.props)};
  },
});
