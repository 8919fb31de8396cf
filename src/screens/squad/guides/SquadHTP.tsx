/*
 * Fills the shared squad guide with the how-to-play texts, and puts a bar below it that receives a
 * close callback and the rules URL.
 */
import {HowToPlayBottomBar, Text} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {t} from '@/i18n';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {useConfigService} from '@/services';

import {styles} from './guides.styles';
import {SquadGuide} from './SquadGuide';

type Props = ScreenProps & {contestId?: string; showRules?: boolean};

export function SquadHTP({componentId, showRules}: Props) {
  // The URL lookup may yield nothing, so the ?? below makes sure that the bar still gets a string.
  const configService = useConfigService();
  const {dismissModal} = useNavigation(componentId);
  return (
    <SquadGuide
      componentId={componentId}
      translationPrefix="squad.howToPlay"
      header={<Text style={styles.title}>{t('squad.howToPlay.title')}</Text>}
      footer={<Text style={styles.bullets}>{t('squad.howToPlay.bullets')}</Text>}
    >
      <HowToPlayBottomBar
        dismissModal={() => void dismissModal()}
        rulesUrl={configService.getUrl(ContentTypes.HOW_TO_PLAY_SQUAD) ?? ''}
        showRules={showRules}
      />
    </SquadGuide>
  );
}
