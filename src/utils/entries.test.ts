import {formatSelections, getSquadSelectionIds} from './entries';

test('formatSelections converts picks to the format of entry requests', () => {
  expect(formatSelections({q1: 'a', q2: 'b'})).toEqual({q1: {choiceId: 'a'}, q2: {choiceId: 'b'}});
  expect(formatSelections({})).toEqual({});
});

test('getSquadSelectionIds skips questions without a pick', () => {
  expect(getSquadSelectionIds({q1: {choice: {_id: 'a'}}, q2: undefined})).toEqual({q1: 'a'});
});
