import {View} from 'react-native';

import {
  DrawerScrollView,
  DrawerSheet,
  ModalHeader,
  PressableOpacity,
  PrimaryButton,
  RewardIcon,
  SecondaryButton,
  Text,
  useDrawerOverlay,
} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import type {RewardTypes} from '@/constants/schema';
import {NAVIGATION_ROOTS} from '@/constants/screens';
import {t} from '@/i18n';
import {openWebView, showPromotionsTab} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {useConfigService} from '@/services';
import {selectRewardCountByType, useReduxSelector} from '@/store';
import {hp, scaledWidth} from '@/theme';

import {backdrop, styles, explainerIconColor} from './promotions.styles';

const texts = 'promotions.explainerOverlay';

type Props = ScreenProps & {
  type: RewardTypes;
  /** ID of the screen that opened the drawer. */
  parentComponentId: string;
};

/** Drawer that shows how many rewards of a type the player has and how to get more. */
export function PromoExplainerOverlay({instanceId, type, parentComponentId}: Props) {
  const configService = useConfigService();
  const drawer = useDrawerOverlay({componentId: instanceId});
  const count = useReduxSelector(state => selectRewardCountByType(state)[type]) ?? 0;

  const goToPromotions = () => {
    showPromotionsTab();
    drawer.dismiss();
  };
  const openLevelingPage = () =>
    openWebView({source: configService.getUrl(ContentTypes.LEVELING) ?? '', openAsOverlay: true});

  return (
    <DrawerSheet drawer={drawer} backdrop={backdrop} isDraggedByContent>
      <View style={[styles.sheet, {maxHeight: hp(85)}]}>
        <ModalHeader componentId={instanceId} showLogo isInDrawer />
        <DrawerScrollView {...drawer.scrollViewProps} contentContainerStyle={styles.explanation}>
          <View style={styles.owned}>
            <Text style={styles.ownedText}>{t(`${texts}.currentText`)}</Text>
            <View style={styles.ownedRow}>
              <RewardIcon type={type} width={scaledWidth(56)} color={explainerIconColor} />
              <Text style={styles.ownedCount}>{t(`${texts}.numRewards`, {numRewards: count})}</Text>
            </View>
            <Text style={styles.ownedName}>{t(`${texts}.${type}.title`, {count})}</Text>
          </View>
          <Text role="heading" style={styles.getMoreTitle}>
            {t(`${texts}.${type}.getMoreTitle`)}
          </Text>
          <Text style={styles.getMore}>{t(`${texts}.${type}.getMoreExplainer`)}</Text>
          <PressableOpacity accessibilityRole="link" hitSlop={16} onPress={openLevelingPage}>
            <Text style={styles.link}>{t('promotions.links.moreInfo')}</Text>
          </PressableOpacity>
        </DrawerScrollView>
        <View style={styles.footer}>
          {parentComponentId !== NAVIGATION_ROOTS.PROMOS && (
            <PrimaryButton text={{i18nKey: `${texts}.promosButton`}} onPress={goToPromotions} />
          )}
          <SecondaryButton text={{i18nKey: `${texts}.closeButton`}} onPress={drawer.dismiss} />
        </View>
      </View>
    </DrawerSheet>
  );
}
