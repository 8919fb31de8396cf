/*
 * Wraps the expanded `PromoItem` in a drawer and closes that drawer either when the reward expires
 * or when the player presses the main button. `drawer` connects the two parts: the sheet gets the
 * whole object, and the card gets its scroll props.
 */
import {useEffect} from 'react';
import {View} from 'react-native';

import {DrawerSheet, ModalHeader, useDrawerOverlay, useHasPassed} from '@/components';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {Reward} from '@/services/records';
import {hp} from '@/theme';

import {PromoItem} from './PromoItem';
import {backdrop, styles} from './promotions.styles';

/**
 * `parentComponentId` is the screen below the drawer. Contests open there and not on `instanceId`,
 * because the drawer is being dismissed at that moment.
 */
type Props = ScreenProps & {promo: Reward; parentComponentId: string};

/** Drawer with all details of a reward. Closes when the reward expires. */
export function PromoOverlay({instanceId, promo, parentComponentId}: Props) {
  const drawer = useDrawerOverlay({componentId: instanceId});
  const {dismissOverlay} = useNavigation(instanceId);
  const hasExpired = useHasPassed(promo.expirationDate);
  useEffect(() => {
    if (hasExpired) void dismissOverlay();
  }, [hasExpired, dismissOverlay]);

  return (
    <DrawerSheet drawer={drawer} backdrop={backdrop} isDraggedByContent>
      <View style={[styles.sheet, {maxHeight: hp(85)}]}>
        <ModalHeader componentId={instanceId} showLogo isInDrawer style={styles.sheetHeader} />
        <PromoItem
          promo={promo}
          parentComponentId={parentComponentId}
          expandedView={drawer.scrollViewProps}
          onPromoPressed={() => void dismissOverlay()}
        />
      </View>
    </DrawerSheet>
  );
}
