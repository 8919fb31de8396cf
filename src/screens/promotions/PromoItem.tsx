/*
 * Draws one reward in two layouts that share the same content and button. Without
 * `scrollViewProps` it is a fixed-width card for a list. With them it fills a drawer, adds the
 * long description and scrolls above a pinned button. Pressing the button runs `makePicks`, which
 * first notifies the parent and then uses the reward's navigation details to choose between a
 * wheels contest, an error message and the pick'em tab.
 */
import {View} from 'react-native';

import {
  DrawerScrollView,
  ImageWrapper,
  PrimaryButton,
  RewardIcon,
  Text,
  type useDrawerOverlay,
} from '@/components';
import {ContestRenderTypes} from '@/constants/schema';
import {goToMultiLineWheelsContest, showFailure, showPickEmTab} from '@/navigation';
import {PromoExpiration} from '@/screens/shared/rewards/PromoExpiration';
import type {Reward} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setViewingPickEmLobby} from '@/store/ui';
import {scaledWidth} from '@/theme';
import {isUnsupportedGame} from '@/utils';

import {MoreLink} from './MoreLink';
import {styles} from './promotions.styles';

type Props = {
  promo: Reward;
  /** The contest opens on top of the screen with this ID. */
  parentComponentId: string;
  /** Shows all details of the reward. Pass the `scrollViewProps` of the drawer that contains the card. */
  expandedView?: ReturnType<typeof useDrawerOverlay>['scrollViewProps'];
  /** Called before the main button opens another screen. */
  onPromoPressed?: () => void;
};

/** Card with a reward and a button to make picks with it. */
export function PromoItem({promo, parentComponentId, expandedView: scrollViewProps, onPromoPressed}: Props) {
  const {type, title, image, expirationDate, shortDescription, longDescription, navigation} = promo;
  // The scroll props double as the mode switch, so a caller can't ask for the expanded layout
  // without providing what its scroll view needs.
  const isExpanded = Boolean(scrollViewProps);
  const dispatch = useAppDispatch();

  // Sets the lobby flag before switching tabs, so the store already holds it when the tab is
  // shown.
  const openPickEmTab = () => {
    dispatch(setViewingPickEmLobby({viewingPickEmLobby: true}));
    void showPickEmTab();
  };

  // `onPromoPressed` comes first so that a drawer can start closing before the next screen opens.
  // A reward without navigation details leaves both values undefined, so it can't take the wheels
  // branch.
  const makePicks = () => {
    onPromoPressed?.();
    const {contestId, renderType} = navigation?.details ?? {};
    // Both parts are required: a wheels reward without a contest ID has no contest to open and
    // falls through to the checks below.
    const isWheelsPromo = contestId && renderType === ContestRenderTypes.wheels;
    if (isWheelsPromo) {
      goToMultiLineWheelsContest({contestId, componentId: parentComponentId});
    } else if (isUnsupportedGame(renderType)) {
      showFailure(null, {i18nKey: 'lobby.invalidContest', disableModalDismiss: true});
    } else {
      openPickEmTab();
    }
  };

  const content = (
    <>
      {image && (
        <ImageWrapper
          key={image.path}
          {...image}
          width={isExpanded ? '100%' : scaledWidth(343)}
          height={scaledWidth(75)}
          resizeMode="cover"
          fallback
        />
      )}
      <View style={styles.details}>
        {expirationDate && <PromoExpiration expirationDate={expirationDate} />}
        <View style={styles.titleRow}>
          <RewardIcon type={type} width={scaledWidth(20)} />
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        </View>
        {isExpanded && <View style={styles.separator} />}
        {shortDescription && <Text style={styles.description}>{shortDescription}</Text>}
        {isExpanded && longDescription && <Text style={styles.description}>{longDescription}</Text>}
        <MoreLink promo={promo} parentComponentId={parentComponentId} isExpanded={isExpanded} />
      </View>
    </>
  );
  const button = (
    <PrimaryButton
      text={{i18nKey: 'promotions.links.makePicks'}}
      onPress={makePicks}
      style={styles.makePicks}
    />
  );
  // Tests the props themselves instead of `isExpanded`, because TypeScript can't narrow
  // `scrollViewProps` through the separate boolean.
  if (!scrollViewProps) {
    return (
      <View style={styles.card}>
        {content}
        {button}
      </View>
    );
  }
  return (
    <View style={[styles.card, styles.expandedCard]}>
      <DrawerScrollView {...scrollViewProps}>{content}</DrawerScrollView>
      <View style={styles.footer}>{button}</View>
    </View>
  );
}
