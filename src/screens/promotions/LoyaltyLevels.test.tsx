import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {i18nService, localResourceBundle} from '@/i18n';
import type {LoyaltyLevel} from '@/services/records';
import {resetAllStateAction, store} from '@/store';
import {setUserLevels} from '@/store/loyalty';
import {wrapper} from '@/testing/providers';

import {LoyaltyLevels} from './LoyaltyLevels';

const createLevel = (_id: string, priority: number): LoyaltyLevel => ({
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

test('a press on the global level shows the levels of all games by priority', async () => {
  await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
  const gameLevels = {
    multiLine: createLevel('multiLine', 1),
    wheels: createLevel('wheels', 5),
    squad: createLevel('squad', 3),
    // This game has no translations.
    chess: createLevel('chess', 9),
  };
  render(<LoyaltyLevels />, {wrapper});
  expect(screen.toJSON()).toBeNull();

  act(() => void store.dispatch(setUserLevels({global: createLevel('global', 0), gameLevels: {}})));
  await press();
  expect(screen.getByRole('button')).not.toBeExpanded();
  expect(screen.getAllByText('1,500 / 3,000 XP')).toHaveLength(1);
  await press();

  act(() => void store.dispatch(setUserLevels({global: createLevel('global', 0), gameLevels})));
  expect(screen.getAllByText('1,500 / 3,000 XP')).toHaveLength(1);
  await press();
  expect(JSON.stringify(screen.toJSON())).toMatch(/GLOBAL.*WHIRLO.*TREKLINE.*PICK 'EM/);
  expect(screen.getAllByText('1,500 / 3,000 XP')).toHaveLength(4);

  act(() => void store.dispatch(resetAllStateAction()));
  expect(screen.toJSON()).toBeNull();
});
