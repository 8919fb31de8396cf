import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {i18nService, localResourceBundle} from '@/i18n';
import type {LoyaltyLevel} from '@/services/records';
import {resetAllStateAction, store} from '@/store';
import {setUserLevels} from '@/store/loyalty';
import {wrapper} from '@/testing/providers';

import {LoyaltyLevels} from './LoyaltyLevels';

const level = (_id: string, priority: number): LoyaltyLevel => ({
  _id,
  priority,
  level: 2,
  percentage: 0.5,
  title: {i18nKey: `loyalty.levelTitles.${_id}`, additionalOptions: {level: 2}},
  progressTitle: {
    i18nKey: 'loyalty.levelProgress',
    additionalOptions: {currentPoints: 1500, pointsNeeded: 3000},
  },
});
const press = () => act(async () => void fireEvent.press(screen.getByRole('button')));

test('the games follow the global level when it is pressed, the most important one first', async () => {
  await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
  const gameLevels = {
    multiLine: level('multiLine', 1),
    wheels: level('wheels', 5),
    squad: level('squad', 3),
    // Newer than the texts.
    chess: level('chess', 9),
  };
  render(<LoyaltyLevels />, {wrapper});
  expect(screen.toJSON()).toBeNull();

  act(() => void store.dispatch(setUserLevels({global: level('global', 0), gameLevels: {}})));
  await press();
  expect(screen.getByRole('button')).not.toBeExpanded();
  expect(screen.getAllByText('1,500 / 3,000 XP')).toHaveLength(1);
  await press();

  act(() => void store.dispatch(setUserLevels({global: level('global', 0), gameLevels})));
  expect(screen.getAllByText('1,500 / 3,000 XP')).toHaveLength(1);
  await press();
  expect(JSON.stringify(screen.toJSON())).toMatch(/GLOBAL.*WHIRLO.*TREKLINE.*PICK 'EM/);
  expect(screen.getAllByText('1,500 / 3,000 XP')).toHaveLength(4);

  act(() => void store.dispatch(resetAllStateAction()));
  expect(screen.toJSON()).toBeNull();
});
