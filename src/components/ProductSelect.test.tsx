/*
 * Checks which of override and children `ProductSelect` renders; the cases expect the tests to run
 * as the `zarn_dfs` edition.
 */
import {Text} from 'react-native';
import {render, screen} from '@testing-library/react-native';

import {ProductSelect} from './ProductSelect';

const Override = () => <Text>override</Text>;

test.each([
  ['the override of the current edition', {zarn_dfs: <Override />}, 'override'],
  ['nothing if the override is an empty fragment', {zarn_dfs: <></>}, undefined],
  ['its children if the override is null', {zarn_dfs: null}, 'children'],
  ['its children if only another edition has an override', {sports_tessel: <Override />}, 'children'],
  ['its children if there are no overrides', undefined, 'children'],
])('ProductSelect renders %s', (_name, overrides, expectedText) => {
  render(
    <ProductSelect overrides={overrides}>
      <Text>children</Text>
    </ProductSelect>,
  );
  // The pattern matches any non-empty text. If nothing is rendered, the query gives null and `?.`
  // turns that into the expected `undefined`.
  expect(screen.queryByText(/./)?.props.children).toBe(expectedText);
});
