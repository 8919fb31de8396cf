import * as colors from '@/theme/colors';
import * as fonts from '@/theme/fonts';
import * as ratios from '@/theme/ratios';
import * as styles from '@/theme/styles';
import * as typography from '@/theme/typography';

import * as constants from '.';
import * as analytics from './analytics';
import * as application from './application';
import * as graphQLOperations from './graphQLOperations';
import * as masks from './masks';
import * as networking from './networking';
import * as payments from './payments';
import * as schema from './schema';
import * as screens from './screens';
import * as sports from './sports';
import * as usStates from './usStates';

const offered: Record<string, unknown> = constants;

describe('the import point', () => {
  const sources: Record<string, Record<string, unknown>> = {
    analytics,
    application,
    colors,
    fonts,
    graphQLOperations,
    masks,
    networking,
    payments,
    ratios,
    schema,
    screens,
    sports,
    styles,
    typography,
    usStates,
  };

  test('hands out the very tables of its sources, so no table hides another of the same name', () => {
    const hidden = Object.entries(sources).flatMap(([source, tables]) =>
      Object.keys(tables)
        .filter(name => offered[name] !== tables[name])
        .map(name => `${source}.${name}`),
    );

    expect(hidden).toEqual(['schema.Sorting', 'sports.StatNameTypes']);
  });

  test("takes the application's side where the schema has a table of the same name", () => {
    expect(constants.Sorting).toEqual({ASCENDING: 'asc', DESCENDING: 'desc'});
    expect(constants.StatNameTypes).not.toHaveProperty('AVERAGE');
    expect(constants.ChoiceStatus).toEqual({available: 'available', disabled: 'disabled'});
  });
});
