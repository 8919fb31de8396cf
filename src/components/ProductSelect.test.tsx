import {Text} from 'react-native';
import {render, screen} from '@testing-library/react-native';

import {ProductSelect} from './ProductSelect';

const Own = () => <Text>own</Text>;

test.each([
  ['its own element', {zarn_dfs: <Own />}, 'own'],
  ['nothing for an empty element', {zarn_dfs: <></>}, undefined],
  ['the children for no element', {zarn_dfs: null}, 'children'],
  ["the children beside another edition's element", {sports_tessel: <Own />}, 'children'],
  ['the children without any', undefined, 'children'],
])('the running edition shows %s', (_name, overrides, shown) => {
  render(
    <ProductSelect overrides={overrides}>
      <Text>children</Text>
    </ProductSelect>,
  );
  expect(screen.queryByText(/./)?.props.children).toBe(shown);
});
