import {configure} from '@testing-library/react-native';
import {createElement} from 'react';
import {act, create, type ReactTestRenderer} from 'react-test-renderer';

// In milliseconds. Long enough for busy machines, and for live events, which arrive after a random delay.
configure({asyncUtilTimeout: 10_000});

// Shortens elements in error messages. `waitFor` creates an error for each failed attempt, and printing an element with
// all its props and descendants takes seconds.
let renderer: ReactTestRenderer | undefined;
act(() => void (renderer = create(createElement('Element'))));
Object.assign(Object.getPrototypeOf(renderer!.root), {
  toJSON(this: ReactTestRenderer['root']) {
    return {type: this.type, props: Object.keys(this.props)};
  },
});
