import {Text} from '@/components/Text';
import {t} from '@/i18n';
import {selectContestEntry, useReduxSelector} from '@/store';

import {styles} from './tiles.styles';

/** Says what a tap on a free game leads to. */
export function FTPInjectedText({contestId}: {contestId: string}) {
  const hasEntry = Boolean(useReduxSelector(selectContestEntry({contestId})));
  return (
    <Text style={styles.call}>
      {t(hasEntry ? 'lobby.ftpHeroButtons.editPicks' : 'lobby.ftpHeroButtons.playNow')}
    </Text>
  );
}
