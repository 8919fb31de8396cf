/*
 * Formats one title with two line values and checks that each reference in its options becomes a
 * plain string. The line decides between the singular and the plural of the statistic, while the
 * title's own key passes through untranslated.
 */
import {i18nService, localResourceBundle} from '@/i18n';

import {formatQuestionFullTitle} from './questionTitle';

test.each([
  [1, 'Point'],
  [2.5, 'Points'],
])(
  'formatQuestionFullTitle translates the values in a title. For the line %d, the statistic is "%s"',
  async (line, statistic) => {
    await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
    const additionalOptions = {
      line,
      statistic: {i18nKey: 'Points'},
      opponent: {name: {i18nKey: 'Boston'}},
      player: 'Jo',
    };
    const questionTitle = {i18nKey: 'title', additionalOptions};
    expect(formatQuestionFullTitle({questionTitle, i18n: i18nService})).toEqual({
      i18nKey: 'title',
      additionalOptions: {
        line,
        statistic,
        player: 'Jo',
        opponent: 'Boston',
        periodClassifier: '',
        adjustment: '',
      },
    });
    // The title must stay usable for another call, so its options still have to be the same object
    // with references in it, not strings.
    expect(questionTitle.additionalOptions).toBe(additionalOptions);
    expect(additionalOptions.statistic).toEqual({i18nKey: 'Points'});
  },
);
