import {PressableOpacity, Text} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openDrawer, openWebView} from '@/navigation';
import {useConfigService} from '@/services';
import type {Reward} from '@/services/records';

import {styles} from './promotions.styles';

type Props = {promo: Reward; parentComponentId: string; isExpanded: boolean};

/** Link to the reward's details, or to the rules if the card has no more details to show. */
export function MoreLink({promo, parentComponentId, isExpanded}: Props) {
  const configService = useConfigService();
  const hasDetails = !isExpanded && Boolean(promo.longDescription);
  const openDetailsOrRules = () => {
    if (hasDetails) {
      openDrawer({screen: NAVIGATION_SCREENS.PROMOS.PROMO_OVERLAY, inputs: {promo, parentComponentId}});
    } else {
      const source = promo.rulesUrl || configService.getUrl(ContentTypes.REWARDS) || '';
      openWebView({source, openAsOverlay: isExpanded});
    }
  };
  return (
    <PressableOpacity
      accessibilityRole="link"
      hitSlop={16}
      onPress={openDetailsOrRules}
      style={styles.linkArea}
    >
      <Text style={styles.link}>{t(`promotions.links.${hasDetails ? 'moreInfo' : 'seeAllRules'}`)}</Text>
    </PressableOpacity>
  );
}
