/*
 * Table-driven checks for the pure pick rules: which slots a pick takes, when a tap is turned
 * down, which earlier picks give way and whether a set of picks forms a valid entry. Neither the
 * store nor a rendered hook is involved; the cases hand plain objects to the rules and compare the
 * results. In the rejection and replacement cases the tapped question is `q`, so an entry under
 * any other ID counts as a different pick.
 */
import {checkPickRequirements} from './checkPickRequirements';
import {getPickSlots, getRejectionReason, getReplacedQuestionIds} from './selectionRules';

/**
 * The game and player IDs make up the slot `g:p`. The team ID becomes a slot of its own only in
 * the wheel game.
 */
const group = {gameId: 'g', playerId: 'p', teamId: 't'};

test.each([
  ['a player', {}, 'multiLine', ['g:p']],
  ['a promo', {isPromo: true}, 'multiLine', ['g:p', 'promoQuestion']],
  ['a player in the wheel game', {}, 'wheels', ['g:p', 't']],
])('getPickSlots returns all slots that a pick on %s takes', (_, question, renderType, slots) => {
  expect(getPickSlots(question, group, renderType)).toEqual(slots);
});

/**
 * Five picks, none of them on `q`, fill the limit of 5 legs used below, so a pick on `q` would be
 * the sixth.
 */
const fullEntry = {a: '1', b: '1', c: '1', d: '1', e: '1'};

test.each([
  ['allows the first pick', {}, {}, undefined],
  [
    'rejects a new pick above the maximum multiplier',
    {},
    {exceedsMaxMultiplier: true},
    'maxMultiplierReached',
  ],
  [
    'allows switching sides above the maximum multiplier',
    {q: 'under'},
    {exceedsMaxMultiplier: true},
    undefined,
  ],
  ['rejects a new pick in a full entry', fullEntry, {}, 'maxLegs'],
  ['allows switching sides in a full entry', {a: '1', b: '1', c: '1', d: '1', q: 'under'}, {}, undefined],
  ['rejects the first pick if the contest allows no legs', {}, {maxLegs: 0}, 'maxLegs'],
])('getRejectionReason %s', (_, picks, entry, reason) => {
  // The case's values are spread last and override the defaults, which is how `maxLegs: 0`
  // replaces 5.
  const limits = {maxLegs: 5, exceedsMaxMultiplier: false, ...entry};
  expect(getRejectionReason({questionId: 'q', picks, ...limits})).toBe(reason);
});

test.each([
  ['the pick on the same player', ['g:p'], {'g:p': 'a', t: 'b'}, ['a']],
  ['a pick that takes two of the slots only once', ['g:p', 't'], {'g:p': 'a', t: 'a'}, ['a']],
  [
    'both the promo pick and the pick on the same player',
    ['g:p', 'promoQuestion'],
    {'g:p': 'a', promoQuestion: 'b'},
    ['a', 'b'],
  ],
  ['no pick if only a reward is replaced', ['g:p', 'promoQuestion'], {promoQuestion: 'boostApplied'}, []],
  ['no pick if the question itself holds the slots', ['g:p'], {'g:p': 'q'}, []],
])('getReplacedQuestionIds returns %s', (_, slots, slotHolders, replaced) => {
  // `toEqual` also compares order, so the IDs must come back in the order of `slots`.
  expect(getReplacedQuestionIds({questionId: 'q', slots, slotHolders})).toEqual(replaced);
});

const promoData = {isPromo: true, type: 'freeSquare', lockTime: ''};
/**
 * With these limits, four picks are too many legs, while their teams `s` and undefined still count
 * as two and meet the team requirement.
 */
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
  // The picks are built from the group IDs, so both objects have the same keys. The choice ID
  // `over` has no effect on the result.
  const picks = Object.fromEntries(Object.keys(groups).map(id => [id, 'over']));
  expect(checkPickRequirements({picks, groups, ...limits})).toMatchObject(requirements);
});

test('checkPickRequirements rejects picks without group data, even if no legs are required', () => {
  // Zero legs lie within the range 0 to 0, so it is the absent `groups` that makes the legs
  // requirement fail.
  expect(checkPickRequirements({picks: {a: 'over'}, minLegs: 0, maxLegs: 0})).toMatchObject({
    validEntry: false,
    satisfiedLegsRequirement: false,
    answeredQuestions: [],
  });
});
