import {tSSR} from '@/i18n';
import {showFailure} from '@/navigation';
import {convertMinimalToI18NType, isDefined, type I18NType, type MinimalI18NType} from '@/utils';

/** Shows a banner with the names of the athletes whose picks are no longer available. */
export function showDroppedPicks(
  game: 'pickSelection' | 'squad',
  players: (I18NType | MinimalI18NType | undefined)[],
) {
  const reason = players.length === 1 ? 'oneQuestionUnavailable' : 'multipleQuestionsUnavailable';
  showFailure(null, {
    i18nKey: `${game}.errors.${reason}`,
    additionalOptions: {numUnavailable: players.length},
    detail: players
      .filter(isDefined)
      .map(name => tSSR(convertMinimalToI18NType(name)))
      .join(', '),
    // Keep the banner visible if the review screen closes because too few picks are left.
    disableModalDismiss: true,
  });
}
