import {Text} from '@/components/Text';
import {t} from '@/i18n';
import {selectContestEntry, useReduxSelector} from '@/store';

import {styles} from './tiles.styles';

/** Call to action on a free contest. */
export function FTPInjectedText({contestId}: {contestId: string}) {
  const hasEntry = Boolean(useReduxSelector(selectContestEntry({contestId})));
  return (
    <Text style={styles.callToAction}>
      {t(hasEntry ? 'lobby.ftpHeroButtons.editPicks' : 'lobby.ftpHeroButtons.playNow')}
    </Text>
  );
}
