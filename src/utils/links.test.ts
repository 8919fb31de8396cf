import {isSteerableBuild, isValidEnv, parseURLParams} from './links';

test('only the tester link steers a build', () => {
  const prefix = 'zarndfs://zurodizeroreruz';
  expect(isSteerableBuild({protocol: 'ZARNDFS:', hostname: 'Zurodizeroreruz'}, prefix)).toBe(true);
  expect(isSteerableBuild({protocol: 'zarndfs:', hostname: 'deposit'}, prefix)).toBe(false);
});

test('an environment must be in the table itself', () => {
  const environments = {qa1: {}, production: {}};
  expect(isValidEnv('qa1', environments)).toBe(true);
  expect(['staging', 'constructor', '', undefined].filter(name => isValidEnv(name, environments))).toEqual(
    [],
  );
  expect(isValidEnv('qa1')).toBe(false);
});

test.each([
  ['https://a.example/b?one=1&two=a%20b+c', {one: '1', two: 'a b c'}],
  ['zarndfs://x?one=1?two=2', {one: '1'}],
  ['https://a.example/b?', undefined],
  ['https://a.example/b', undefined],
])('the parameters of %s', (url, parameters) => {
  expect(parseURLParams(url)).toEqual(parameters);
});
