import {i18nService, tSSR} from '@/i18n';
import type {SelectionElement} from '@/services/records';
import {formatQuestionFullTitle, getStatLabel} from '@/utils';

import type {PickRow} from './pickRows';

/** Returns a value with its unit, such as "1 Point" or "12 Points". */
export function formatStatistic({scoring: {value, unit} = {}}: SelectionElement) {
  const count = Number(value?.additionalOptions?.value);
  return `${tSSR(value)} ${getStatLabel({value: count, label: tSSR(unit), inclusive: false})}`;
}

/** Returns the translation key and values for a title such as "Over 21.5 Points". */
export const getPickTitle = ({question}: PickRow) =>
  question.title && formatQuestionFullTitle({i18n: i18nService, questionTitle: question.title});

/** Returns the opponent and the time on one line. The server separates them with a line break. */
export const formatGameInfo = ({game}: SelectionElement) => tSSR(game?.info).replace('\n', ' ');
