import {decideTap, checkPickRequirements, getPickSlots} from './selectionRules';

const group = {gameId: 'g', playerId: 'p', teamId: 't'};

test.each([
  ['a player', {}, 'multiLine', ['g:p']],
  ['a promo', {isPromo: true}, 'multiLine', ['g:p', 'promoQuestion']],
  ['a player of the wheel game', {}, 'wheels', ['g:p', 't']],
])('the slots of %s', (_, question, renderType, slots) => {
  expect(getPickSlots(question, group, renderType)).toEqual(slots);
});

const none = {picks: {}, holders: {}, maxLegs: 5, exceedsMaxMultiplier: false};
const full = {...none, picks: {a: '1', b: '1', c: '1', d: '1', e: '1'}, holders: {'g:p': 'a'}};
const mine = {...none, picks: {q: 'under'}, holders: {'g:p': 'q'}};
const add = {kind: 'add', pushedOut: [], swappedPicks: 0, swapsPromo: false};
const tooMuch = {kind: 'refuse', reason: 'maxMultiplierReached'};
const tooMany = {kind: 'refuse', reason: 'maxLegs'};

test.each([
  ['the first pick', none, ['g:p'], add],
  ['the same choice again', {...mine, picks: {q: 'over'}}, ['g:p'], {kind: 'remove'}],
  [
    'the same choice again when nothing more fits',
    {...full, picks: {...full.picks, q: 'over'}, exceedsMaxMultiplier: true},
    ['g:p'],
    {kind: 'remove'},
  ],
  ['the other side', mine, ['g:p'], {...add, replacedChoice: 'under'}],
  ['a new pick above the highest multiplier', {...none, exceedsMaxMultiplier: true}, ['g:p'], tooMuch],
  [
    'the other side above the highest multiplier',
    {...mine, exceedsMaxMultiplier: true},
    ['g:p'],
    {...add, replacedChoice: 'under'},
  ],
  ['one too many, though a pick would leave for it', full, ['g:p'], tooMany],
  [
    'the other side of the last leg',
    {...full, picks: {a: '1', b: '1', c: '1', d: '1', q: 'under'}},
    ['x:y'],
    {...add, replacedChoice: 'under'},
  ],
  ['a contest without known limits', {...none, maxLegs: 0}, ['g:p'], tooMany],
  [
    'a player who is in the entry already',
    {...none, picks: {a: '1'}, holders: {'g:p': 'a'}},
    ['g:p'],
    {...add, pushedOut: ['a'], swappedPicks: 1},
  ],
  [
    'one pick that holds two of the slots',
    {...none, picks: {a: '1'}, holders: {'g:p': 'a', t: 'a'}},
    ['g:p', 't'],
    {...add, pushedOut: ['a'], swappedPicks: 1},
  ],
  [
    'a second promo, of a player who is in the entry too',
    {...none, picks: {a: '1', b: '1'}, holders: {'g:p': 'a', promoQuestion: 'b'}},
    ['g:p', 'promoQuestion'],
    {...add, pushedOut: ['a', 'b'], swappedPicks: 2, swapsPromo: true},
  ],
  [
    'a promo in the place of a reward',
    {...none, holders: {promoQuestion: 'boostApplied'}},
    ['g:p', 'promoQuestion'],
    {...add, pushedOut: ['boostApplied']},
  ],
])('%s', (_, entry, slots, decision) => {
  expect(decideTap(entry, {questionId: 'q', choiceId: 'over', slots})).toEqual(decision);
});

const promoData = {isPromo: true, type: 'freeSquare', lockTime: ''};
const limits = {minLegs: 2, maxLegs: 3};

test.each([
  ['nothing picked', {}, {validEntry: false, uniqueTeams: 0, answeredQuestions: []}],
  [
    'two players of one team',
    {a: {teamId: 't'}, b: {teamId: 't', promoData}},
    {validEntry: false, satisfiedLegsRequirement: true, uniqueTeams: 1, hasPromoSelection: true},
  ],
  [
    'groups without a team are one between them',
    {a: {}, b: {}, c: {teamId: 't'}},
    {validEntry: true, uniqueTeams: 2, hasPromoSelection: false, answeredQuestions: ['a', 'b', 'c']},
  ],
  [
    'too many',
    {a: {teamId: 's'}, b: {}, c: {}, d: {}},
    {validEntry: false, satisfiedLegsRequirement: false, satisfiedTeamsRequirement: true},
  ],
])('an entry with %s', (_, groups, qualifiers) => {
  const picks = Object.fromEntries(Object.keys(groups).map(id => [id, 'over']));
  expect(checkPickRequirements({picks, groups, ...limits})).toMatchObject(qualifiers);
});

test('without known picks or limits there is no entry', () => {
  expect(checkPickRequirements({picks: {a: 'over'}, minLegs: 0, maxLegs: 0})).toMatchObject({
    validEntry: false,
    satisfiedLegsRequirement: false,
    answeredQuestions: [],
  });
});
