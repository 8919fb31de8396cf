import {checkPickRequirements} from './checkPickRequirements';
import {getPickSlots, getTapAction} from './selectionRules';

const group = {gameId: 'g', playerId: 'p', teamId: 't'};

test.each([
  ['a player', {}, 'multiLine', ['g:p']],
  ['a promo', {isPromo: true}, 'multiLine', ['g:p', 'promoQuestion']],
  ['a player in the wheel game', {}, 'wheels', ['g:p', 't']],
])('getPickSlots returns all slots that a pick on %s takes', (_, question, renderType, slots) => {
  expect(getPickSlots(question, group, renderType)).toEqual(slots);
});

const noPicks = {picks: {}, slotHolders: {}, maxLegs: 5, exceedsMaxMultiplier: false};
const fullEntry = {
  ...noPicks,
  picks: {a: '1', b: '1', c: '1', d: '1', e: '1'},
  slotHolders: {'g:p': 'a'},
};
const underPicked = {...noPicks, picks: {q: 'under'}, slotHolders: {'g:p': 'q'}};
const add = {kind: 'add', replacedHolders: [], replacedPickCount: 0, replacesPromoPick: false};
const rejectMultiplier = {kind: 'reject', reason: 'maxMultiplierReached'};
const rejectLegs = {kind: 'reject', reason: 'maxLegs'};

/** Each test taps `over` on the question `q`. */
describe('a tap on a choice', () => {
  test.each([
    ['adds the first pick', noPicks, ['g:p'], add],
    [
      'removes the pick if the choice is already picked',
      {...underPicked, picks: {q: 'over'}},
      ['g:p'],
      {kind: 'remove'},
    ],
    [
      'removes the pick even if the entry has reached both limits',
      {...fullEntry, picks: {...fullEntry.picks, q: 'over'}, exceedsMaxMultiplier: true},
      ['g:p'],
      {kind: 'remove'},
    ],
    [
      'replaces the pick on the other side of the question',
      underPicked,
      ['g:p'],
      {...add, replacedChoiceId: 'under'},
    ],
    [
      'is rejected if the entry exceeds the maximum multiplier',
      {...noPicks, exceedsMaxMultiplier: true},
      ['g:p'],
      rejectMultiplier,
    ],
    [
      'can switch sides although the entry exceeds the maximum multiplier',
      {...underPicked, exceedsMaxMultiplier: true},
      ['g:p'],
      {...add, replacedChoiceId: 'under'},
    ],
    ['is rejected if the entry is full, even if it would replace a pick', fullEntry, ['g:p'], rejectLegs],
    [
      'can switch sides in a full entry',
      {...fullEntry, picks: {a: '1', b: '1', c: '1', d: '1', q: 'under'}},
      ['x:y'],
      {...add, replacedChoiceId: 'under'},
    ],
    ['is rejected if the contest allows no legs', {...noPicks, maxLegs: 0}, ['g:p'], rejectLegs],
    [
      'replaces another pick on the same player',
      {...noPicks, picks: {a: '1'}, slotHolders: {'g:p': 'a'}},
      ['g:p'],
      {...add, replacedHolders: ['a'], replacedPickCount: 1},
    ],
    [
      'counts a replaced pick once if it takes two of the slots',
      {...noPicks, picks: {a: '1'}, slotHolders: {'g:p': 'a', t: 'a'}},
      ['g:p', 't'],
      {...add, replacedHolders: ['a'], replacedPickCount: 1},
    ],
    [
      'replaces both the promo pick and another pick on the same player',
      {...noPicks, picks: {a: '1', b: '1'}, slotHolders: {'g:p': 'a', promoQuestion: 'b'}},
      ['g:p', 'promoQuestion'],
      {...add, replacedHolders: ['a', 'b'], replacedPickCount: 2, replacesPromoPick: true},
    ],
    [
      'replaces an applied reward with a promo without counting it as a pick',
      {...noPicks, slotHolders: {promoQuestion: 'boostApplied'}},
      ['g:p', 'promoQuestion'],
      {...add, replacedHolders: ['boostApplied']},
    ],
  ])('%s', (_, entry, slots, action) => {
    expect(getTapAction(entry, {questionId: 'q', choiceId: 'over', slots})).toEqual(action);
  });
});

const promoData = {isPromo: true, type: 'freeSquare', lockTime: ''};
const limits = {minLegs: 2, maxLegs: 3};

test.each([
  ['rejects an entry without picks', {}, {validEntry: false, uniqueTeams: 0, answeredQuestions: []}],
  [
    'rejects two players from one team',
    {a: {teamId: 't'}, b: {teamId: 't', promoData}},
    {validEntry: false, satisfiedLegsRequirement: true, uniqueTeams: 1, hasPromoSelection: true},
  ],
  [
    'counts all groups without a team as one team',
    {a: {}, b: {}, c: {teamId: 't'}},
    {validEntry: true, uniqueTeams: 2, hasPromoSelection: false, answeredQuestions: ['a', 'b', 'c']},
  ],
  [
    'rejects more picks than the maximum',
    {a: {teamId: 's'}, b: {}, c: {}, d: {}},
    {validEntry: false, satisfiedLegsRequirement: false, satisfiedTeamsRequirement: true},
  ],
])('checkPickRequirements %s', (_, groups, requirements) => {
  const picks = Object.fromEntries(Object.keys(groups).map(id => [id, 'over']));
  expect(checkPickRequirements({picks, groups, ...limits})).toMatchObject(requirements);
});

test('checkPickRequirements rejects picks without group data, even if no legs are required', () => {
  expect(checkPickRequirements({picks: {a: 'over'}, minLegs: 0, maxLegs: 0})).toMatchObject({
    validEntry: false,
    satisfiedLegsRequirement: false,
    answeredQuestions: [],
  });
});
